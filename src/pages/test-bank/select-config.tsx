/*
 * Walks through composing a test, with this one page opened again for each step. The type in the
 * query picks the step, whose choices are fixed or loaded; going on lets the step keep the chosen
 * ids and name the next type. A step without keep is the last: its first chosen id is the question
 * count, sent with the stored directory, chapter and year choices. Once a test with an id comes
 * back, those choices are cleared and the flow restarts on the answer or team page.
 */
import { useState } from 'react';
import { ScrollView, View } from 'react-native';

import type { Id } from '@/base/fields';
import { color, radius, space } from '@/base/tokens';
import { NavigationBar } from '@/components/NavigationBar';
import { TestChapter } from '@/models/TestChapter';
import { toast } from '@/platform/dialogs';
import { open, PageScroll, replace, restart, useIsShown, usePage, useQuery } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { useLoadingOverlay } from '@/platform/useLoadingOverlay';
import { useSubmitOnce } from '@/platform/useSubmitOnce';
import { useWhen } from '@/platform/useWhen';
import { Api } from '@/services/api';
import { attempt, dataOf } from '@/services/response';
import { store } from '@/store';
import { testBankActions } from '@/store/testBank';
import { BottomBar } from '@/ui/BottomBar';
import { Button } from '@/ui/Button';
import { Chip } from '@/ui/Chip';
import { SectionHeading } from '@/ui/SectionHeading';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';
import { useLoaded } from '@/utils/loading/useLoaded';

import { isGradeBank } from './records/bankKinds';
import { useCurrentBank } from './records/useCurrentBank';
import { type Choice, stepOf } from './setup/steps';
import { clearChoices, storedChoice } from './setup/storedChoices';

const PATH = '/pages/test-bank/select-config';
const ORIGINS = { smart: '1', team: '2', gradeBank: '3' };

/** One step of composing a smart or team test. The last one has the server draw the questions. */
export default function SetUpTestPage() {
  const page = usePage();
  const isShown = useIsShown();
  const query = useQuery<typeof PATH>();
  // Goes along from step to step and on to the finished test, so the topic and the team flag
  // survive each new page.
  const passedOn = { topicType: query.topicType || 0, isTeam: query.isTeam || '0' };
  const isTeam = query.isTeam === '1';
  const { bank } = useCurrentBank();
  const step = stepOf(query, bank);
  const loaded = useLoaded(
    () => step.request?.(),
    (data) => step.read?.(data),
  );
  useLoadingOverlay(!!step.request && loaded.isLoading);
  const items = step.choices ?? loaded.value ?? [];
  const [ids, setIds] = useState<readonly Id[]>([]);
  // Follows the order of the items, not of the taps, and drops ids that are not among them. For an
  // empty list isAll stays false.
  const chosen = items.filter(({ id }) => ids.includes(id));
  const isAll = chosen.length > 0 && chosen.length === items.length;

  const stepQuery = (type: string) => ({
    type,
    ...passedOn,
    ...(type === 'chapter' && { yearId: query.yearId }),
  });

  const hasNoChapters = query.type === 'chapter' && loaded.status === 'failed';
  useWhen(hasNoChapters, () => page.isOnTop() && toast('发生错误，请重试'));

  const hasNone = !!step.mayBeEmpty && loaded.value?.length === 0;
  // A step that may be empty and loads an empty list is skipped in favour of the count. Replacing
  // it keeps the empty page out of the way back, and waiting for isShown keeps a covered page from
  // moving.
  useWhen(hasNone && isShown, () => replace(PATH, stepQuery('count')));

  // Where one choice is allowed a tap replaces it, [3] becoming [5]; elsewhere the id is added. A
  // tap on a chosen item removes it in both cases.
  function toggle({ id }: Choice) {
    if (ids.includes(id)) setIds(ids.filter((other) => other !== id));
    else setIds(step.takes === 'one' ? [id] : [...ids, id]);
  }

  function chooseAll() {
    if (loaded.value) setIds(isAll ? [] : items.map(({ id }) => id));
    else void loaded.need();
  }

  const [generate, isGenerating] = useSubmitOnce(
    async (count: Id) => {
      // The team origin takes precedence, so a team test in a grade bank is sent as '2' and not
      // '3'.
      const request = Api.smartTest({
        testId: passedOn.topicType,
        systemIdList: await storedChoice('directory'),
        chapterIdlist: await storedChoice('chapter'),
        yearIdlist: await storedChoice('year'),
        count,
        origin: ORIGINS[isTeam ? 'team' : isGradeBank(bank) ? 'gradeBank' : 'smart'],
      });
      // A response without a test id ends here with the stored choices kept, so another press can
      // send them again. They are cleared only when the page is still on top and about to move on.
      const response = await attempt(request);
      const test = TestChapter.parseJson(dataOf(response));
      if (test.id) store.dispatch(testBankActions.chooseInfoInSmartTest(test));
      if (!page.isOnTop() || !test.id) return;
      clearChoices('directory', 'chapter', 'year');
      const path = isTeam ? '/pages/test-bank/test-page' : '/pages/test-bank/answer';
      restart(path, { chapterId: test.id, isDaily: 1, ...passedOn });
    },
    { isShown: true },
  );

  function goOn() {
    const chosenIds = chosen.map(({ id }) => id);
    const [first] = chosenIds;
    // This check comes first because an unloaded list also has nothing chosen: it is asked for
    // again, rather than answered with the advice to choose something.
    if (step.request && !loaded.value) void loaded.need();
    else if (first === undefined) toast('请至少选择一项');
    else if (step.keep) open(PATH, stepQuery(step.keep(chosenIds, isAll)));
    else void generate(first);
  }

  return (
    <>
      <NavigationBar title={`选${step.label}`} />
      <PageScroll contentContainerStyle={styles.body}>
        <SectionHeading title="已选择" small />
        {/* One row whatever is chosen, so that no choice moves the tiles below from under the finger. */}
        <ScrollView
          horizontal
          showsHorizontalScrollIndicator={false}
          style={styles.chosenRow}
          contentContainerStyle={styles.chosen}
        >
          {chosen.map((item) => (
            <Chip key={item.id} title={item.name} chosen end="cross" onPress={() => toggle(item)} />
          ))}
        </ScrollView>
        <SectionHeading title={`选${step.label}`} small />
        <View style={styles.wrap}>
          {step.takes === 'severalOrAll' && <Tile title="全部" isChosen={isAll} onPress={chooseAll} />}
          {items.map((item) => (
            <Tile
              key={item.id}
              title={item.name}
              isChosen={ids.includes(item.id)}
              onPress={() => toggle(item)}
            />
          ))}
        </View>
      </PageScroll>
      <BottomBar kind="buttons" bare>
        <Button
          title={step.keep ? '下一步' : '开始练习'}
          busy={isGenerating}
          onPress={goOn}
          style={styles.button}
        />
      </BottomBar>
    </>
  );
}

function Tile({ title, isChosen, onPress }: { title: string; isChosen: boolean; onPress: () => void }) {
  return (
    <Tap
      role="checkbox"
      aria-checked={isChosen}
      onPress={onPress}
      style={[styles.tile, isChosen && styles.chosenTile]}
    >
      <Text
        variant="small"
        weight={isChosen ? '600' : '400'}
        color={isChosen ? 'tealText' : 'ink2'}
        numberOfLines={2}
        style={styles.words}
      >
        {title}
      </Text>
    </Tap>
  );
}

/**
 * In chosenRow, flexGrow 0 stops the horizontal scroll view from stretching, and the fixed height
 * of 44 in chosen keeps the row open when nothing is chosen.
 */
const styles = createStyles({
  body: { gap: 12, padding: space.form },
  wrap: { flexDirection: 'row', flexWrap: 'wrap', gap: 9 },
  chosenRow: { flexGrow: 0, marginTop: -9, marginBottom: 3 },
  chosen: { height: 44, alignItems: 'center', gap: 9 },
  tile: {
    width: 108,
    minHeight: 44,
    justifyContent: 'center',
    paddingHorizontal: 6,
    borderRadius: radius.box,
    backgroundColor: color.fill,
  },
  chosenTile: { backgroundColor: color.tealTint },
  words: { textAlign: 'center' },
  button: { flex: 1 },
});
