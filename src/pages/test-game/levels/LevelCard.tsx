/*
 * Draws one entry of the levels page in one of two forms. An entry with a picture address becomes
 * a tappable picture that opens a server page; any other becomes a card with a ranking chip, the
 * level's name and facts, and a start button. The card decides nothing about starting: it calls
 * onStart, and the levels page checks whether a play may begin.
 */
import { View } from 'react-native';

import { color, radius } from '@/base/tokens';
import type { GameLevel } from '@/models/GameLevel';
import { open, openServerPage } from '@/platform/navigation';
import { createStyles, px } from '@/platform/size';
import { Button } from '@/ui/Button';
import { Faces } from '@/ui/Faces';
import { Icon } from '@/ui/Icon';
import { Picture } from '@/ui/Picture';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

/**
 * With one or two leaders the chip can be tapped but shows no faces.
 */
const FACES_FROM = 3;

interface LevelCardProps {
  level: GameLevel;
  /**
   * Needed only for the link to the ranking.
   */
  themeType: string;
  onStart: () => void;
}

export function LevelCard({ level, themeType, onStart }: LevelCardProps) {
  const { id, name, url, page, game_info: info, game_status: status, top_users: leaders } = level;

  // This form returns early, so an entry with a picture never uses its leaders, its status or
  // onStart.
  if (url) {
    return (
      <Tap label={name || '活动'} onPress={() => openServerPage(page)} style={styles.cell}>
        <Picture src={url} fit="contain" style={styles.size} />
      </Tap>
    );
  }

  const isRanked = leaders.length > 0;
  // The comparison is with false because 0 is a real status and must also ask for the day's list.
  // With false the spread adds no key at all, so the query lacks isListOfDay instead of carrying a
  // false value.
  const openRanking = () =>
    open('/pages/test-game/rank', {
      themeType,
      directory_id: id,
      ...(status !== false && { isListOfDay: true }),
    });

  // Without leaders the chip is disabled and grey. At status 1 the name and the button still call
  // onStart, and the page answers with a toast.
  return (
    <View style={styles.cell}>
      <View style={[styles.size, styles.card]}>
        <Tap disabled={!isRanked} onPress={openRanking} hitSlop={px(8)} style={styles.ranking}>
          <Icon name="trophy-fill" size={13} color={isRanked ? 'star' : 'idle'} />
          <Text variant="meta" color={isRanked ? 'goldText' : 'meta'}>
            {isRanked ? '排行榜' : '暂无排行'}
          </Text>
          {leaders.length >= FACES_FROM && <Faces members={leaders} />}
          {isRanked && <Icon name="caret-right-bold" size={11} color="goldText" />}
        </Tap>
        <Tap onPress={onStart} style={styles.middle}>
          <Text variant="title" numberOfLines={1}>
            {name}
          </Text>
          <View style={styles.pill}>
            <Text variant="micro" color="ink2" numberOfLines={1}>
              {` ${info.game_index} ${info.test_count} ${info.integral}`}
            </Text>
          </View>
        </Tap>
        <Button
          title={status === 1 ? '今日已完成' : '开始闯关'}
          kind={status === 1 ? 'off' : 'soft'}
          size={36}
          onPress={onStart}
        />
      </View>
    </View>
  );
}

/**
 * The cell is larger than the card, 175 by 211 against 162 by 200, which leaves 13 between
 * neighbours and 11 between rows without a gap in the parent.
 */
const styles = createStyles({
  cell: { width: 175, height: 211, alignItems: 'center' },
  size: { width: 162, height: 200, borderRadius: radius.card },
  card: { justifyContent: 'space-between', padding: 10, paddingVertical: 16, backgroundColor: color.white },
  ranking: { height: 28, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 4 },
  middle: { alignItems: 'center', gap: 8 },
  pill: {
    paddingVertical: 4,
    paddingLeft: 5,
    paddingRight: 8,
    borderRadius: radius.pill,
    backgroundColor: color.fill,
  },
});
