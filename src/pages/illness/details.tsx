/*
 * Loads one entry by its id, from the medicine or the disease endpoint, and shows its facts, its
 * sections and the circle that belongs to it. `readDetails` splits the answer into these three
 * parts, which stay together as one loaded value. A change told by the entry's model replaces the
 * entry alone and leaves the sections and the circle as they were. Until there is a value, the
 * page is no more than its navigation bar.
 */
import { ScrollView, View } from 'react-native';

import { asText, fields, fromJsonText, isRecord } from '@/base/fields';
import { settings } from '@/base/settings';
import { space } from '@/base/tokens';
import { CircleCard } from '@/components/CircleCard';
import { NavigationBar } from '@/components/NavigationBar';
import { Disease } from '@/models/Disease';
import { Medicine, readEntry } from '@/models/Medicine';
import { usePostEvents } from '@/models/postEvents';
import { open, pageAddress, useQuery } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { useLoadingOverlay } from '@/platform/useLoadingOverlay';
import { Api } from '@/services/api';
import { Chip } from '@/ui/Chip';
import { Band } from '@/ui/Divider';
import { Icon } from '@/ui/Icon';
import { SectionHeading } from '@/ui/SectionHeading';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';
import { useNewestMembers } from '@/utils/circles/useNewestMembers';
import { useLoaded } from '@/utils/loading/useLoaded';
import { type Toggle, toggleAtOnce } from '@/utils/posts/toggleAtOnce';

import { AssistantKind } from './parts/AssistantKind';
import { EntryFacts } from './parts/EntryFacts';
import { Sections } from './parts/Sections';

/**
 * Serves both kinds of entry: the entry's own `isMedicine` picks the endpoint as well as the name
 * of the id.
 */
const entryCollect: Toggle<Disease> = {
  name: 'collect',
  isOn: (entry) => entry.isCollected,
  turn: (entry, on) => entry.with({ isCollected: on }),
  // Turning on medicine 803 calls `illnessCollectPost_medicine` with `medicine_id`; turning off a
  // disease calls `cancelIllnessCollect` with `disease_id`.
  send: ({ id, isMedicine }, on) =>
    isMedicine
      ? (on ? Api.illnessCollectPost_medicine : Api.cancelIllnessCollect_medicine)({ medicine_id: id })
      : (on ? Api.illnessCollectPost : Api.cancelIllnessCollect)({ disease_id: id }),
};

/** The record comes as JSON text, and holds each section under the key that its tab names. */
function readDetails(data: unknown) {
  const json = fromJsonText(asText(data));
  // Without a record there is nothing to show, and the page draws only its navigation bar for an
  // undefined value.
  if (!isRecord(json)) return undefined;
  const entry = readEntry(json);
  const from = fields(json);
  // The tabs decide the order of the sections. A tab whose value is `x` takes its text from the
  // key `x` and its pictures from `x_url`.
  const sections = entry.tab_list.map(({ title, value }) => ({
    title,
    text: from.text(value),
    images: from.texts(`${value}_url`),
  }));
  return { entry, sections, circle: entry.circle_info };
}

/** One disease or medicine. */
export default function EntryPage() {
  const query = useQuery<'/pages/illness/details'>();
  // `||` rather than `??`, so that an empty id in the address also leads to the default disease.
  const id = query.disease_id || settings.defaultLibraryIds.disease;
  // A missing or unreadable value gives NaN and so becomes 0. It stays a number because it also
  // goes into the shared address.
  const isMedicine = Number(query.isMedicine) || 0;
  const { value, isLoading, update } = useLoaded(
    () => (isMedicine ? Api.illnessDetails_medicine : Api.illnessDetails)({ id }),
    readDetails,
  );
  useLoadingOverlay(isLoading, '');
  // A disease and a medicine can have the same id, so the loaded entry chooses whose events are
  // heard. On the wrong channel, the id test below would let one replace the other.
  usePostEvents(value?.entry.isMedicine ? Medicine : Disease, {
    changed: (entry) => update((shown) => (shown.entry.id === entry.id ? { ...shown, entry } : shown)),
  });
  // Hooks must run in the same order at each render, so this stands before the early return and
  // gets undefined until a circle is known.
  const members = useNewestMembers(value?.circle?.id).value;

  if (!value) return <NavigationBar title="疾病详情" showShare />;

  const { entry, sections, circle } = value;
  // A shared link leads to the home tab and carries what is needed to reach the entry: medicine
  // 803 gives `type=illnessDetails&id=803&queryType=2&isMedicine=1`.
  const path = pageAddress('/pages/tabbar/home', {
    type: 'illnessDetails',
    id: entry.id,
    queryType: isMedicine ? AssistantKind.medicines : AssistantKind.diseases,
    isMedicine,
  });
  // `isMedicine` needs its `!!` below, because a bare 0 would be rendered as text, which React
  // Native refuses outside a `Text`. The circle's card appears once both the circle and its newest
  // members are there.
  return (
    <>
      <NavigationBar title="疾病详情" showShare shareOptions={{ title: entry.chinaName, path }} />
      <ScrollView contentContainerStyle={styles.page}>
        <View style={styles.head}>
          <NameRow entry={entry} />
          <EntryFacts entry={entry} inFull />
        </View>
        <Band />
        <Sections sections={sections} />
        {!!isMedicine && entry.diseases.length > 0 && <Uses diseases={entry.diseases} />}
        <Band />
        {circle && members && <CircleCard circleObj={{ ...circle, user: members }} style={styles.circle} />}
      </ScrollView>
    </>
  );
}

/**
 * Keeps no state of its own: star and words follow `isCollected` of the entry passed in, so a
 * toggle shows only when a changed entry arrives.
 */
function NameRow({ entry }: { entry: Disease }) {
  const { chinaName, isCollected } = entry;
  return (
    <View style={styles.nameRow}>
      <Text role="heading" variant="headline" numberOfLines={1} style={styles.name}>
        {chinaName}
      </Text>
      <Tap
        label="收藏"
        aria-selected={isCollected}
        hitSlop={11}
        onPress={() => toggleAtOnce(entry, entryCollect)}
      >
        <Icon name={isCollected ? 'star-fill' : 'star'} color={isCollected ? 'star' : 'ink2'} />
      </Tap>
      {isCollected && (
        <Text variant="meta" color="meta">
          已收藏
        </Text>
      )}
    </View>
  );
}

/**
 * Each chip opens this same page for a disease, hence the fixed `isMedicine: 0`.
 */
function Uses({ diseases }: Pick<Disease, 'diseases'>) {
  return (
    <View style={styles.uses}>
      <SectionHeading title={`适用疾病（${diseases.length}）`} />
      <View style={styles.chips}>
        {diseases.map(({ id, c_name }) => (
          <Chip
            key={id}
            title={c_name}
            end="arrow"
            onPress={() => open('/pages/illness/details', { disease_id: id, isMedicine: 0 })}
          />
        ))}
      </View>
    </View>
  );
}

const styles = createStyles({
  page: { paddingBottom: 50 },
  head: { gap: 8, paddingHorizontal: space.gutter, paddingTop: 6, paddingBottom: 14 },
  nameRow: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  name: { flexShrink: 1, marginRight: 4 },
  uses: { gap: 12, paddingHorizontal: space.gutter, paddingTop: 4, paddingBottom: 16 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  circle: { margin: space.gutter },
});
