/*
 * Builds the top of the older station home and handles taps on its menu. The circle supplies the
 * config and the membership, the page supplies the days and the join, and the ranking is loaded
 * here. Both the member count and the header's action wait for that ranking. A poster entry opens
 * a popup held in this component's state, while other entries are passed on to `openEntry`.
 */
import { useState } from 'react';

import { settings } from '@/base/settings';
import { BarIcon } from '@/components/NavigationBar';
import type { CircleEntry } from '@/models/CircleConfig';
import { PersonalListKind } from '@/models/PersonalListKind';
import type { User } from '@/models/User';
import { open } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Button } from '@/ui/Button';
import { Faces } from '@/ui/Faces';
import { Icon } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

import { MemberCount } from '../../circle/header/headerParts';
import { type Circle, shareStation } from '../../circle/home/useCircle';
import { EntryGrid, EntryType, openEntry } from '../../circle/olderHome/EntryGrid';
import { OlderHeader } from '../../circle/olderHome/OlderHeader';
import { useTopThree } from '../home/useTopThree';
import { Countdown } from './Countdown';
import { QrPosterModal } from './QrPosterModal';

/** The stations that prepare for an exam. */
const COUNTING_DOWN = [1, 7];

/**
 * `onJoin` comes from the page, so certification and other steps before joining are not handled
 * here.
 */
interface StationTopProps {
  circle: Circle;
  countDownDays: number;
  onJoin: () => void;
}

/** The older station home above its tabs: header, countdown and menu. */
export function StationTop({ circle, countDownDays, onJoin }: StationTopProps) {
  const { topicType, config, members, isMember, mayJoin } = circle;
  const topThree = useTopThree(topicType);
  // The address doubles as the open state: `undefined` means closed, any string means the popup is
  // shown.
  const [poster, setPoster] = useState<string>();

  // An entry without a page and of the poster type opens its `url` as a poster. All others go to
  // `openEntry`, unless they are inert.
  function enter(entry: CircleEntry) {
    // An inert entry stays in the menu but ignores taps. It needs both a page and a title, so an
    // untitled entry never matches the setting, even when that is empty.
    const isInert = entry.page !== '' && entry.title !== '' && entry.title === settings.inertStationEntry;
    if (!entry.page && entry.type === EntryType.poster) setPoster(entry.url);
    else if (!isInert) openEntry(entry);
  }

  // Members can share, others may join if the circle allows it. When neither applies the value is
  // not an element and the header gets no action.
  const action = isMember ? (
    <BarIcon label="分享小组" icon="share-fat" onPress={() => shareStation(circle)} />
  ) : (
    mayJoin && <Button title="加入小组" kind="tealOutline" size={28} onPress={onJoin} />
  );

  // An empty ranking is truthy, so the count and the action appear while `Ranking` is left out.
  // The countdown compares numbers, hence '7' is converted before the lookup.
  return (
    <>
      <OlderHeader config={config} action={topThree && action}>
        {members && topThree && (
          <>
            <MemberCount members={members} />
            {topThree.length > 0 && <Ranking topicType={topicType} leaders={topThree} />}
          </>
        )}
      </OlderHeader>
      {COUNTING_DOWN.includes(Number(topicType)) && (
        <Countdown days={countDownDays} picture={config.timeImage.url} />
      )}
      <EntryGrid entries={config.items} onPress={enter} />
      {poster !== undefined && <QrPosterModal png={poster} onClose={() => setPoster(undefined)} />}
    </>
  );
}

/**
 * The whole strip is one tap target that opens the full ranking of this station.
 */
function Ranking({ topicType, leaders }: { topicType: string; leaders: readonly User[] }) {
  return (
    <Tap
      hitSlop={10}
      onPress={() => open('/pages/person/daka-list', { enterType: PersonalListKind.ranking, topicType })}
      style={styles.ranking}
    >
      <Icon name="trophy-fill" size={14} color="star" />
      <Text variant="meta" color="goldText" weight="500">
        打卡排行
      </Text>
      <Faces members={leaders} />
      <Icon name="caret-right" size={11} color="goldText" />
    </Tap>
  );
}

/**
 * The automatic left margin pushes the ranking to the far end of its row, away from the member
 * count.
 */
const styles = createStyles({
  ranking: { flexDirection: 'row', alignItems: 'center', gap: 4, marginLeft: 'auto' },
});
