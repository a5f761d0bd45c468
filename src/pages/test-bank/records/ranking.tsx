/*
 * Turns the raw rows of a test's ranking into flat records and draws them under a heading.
 * `readRankingRow` makes the record that `UserCell` takes as its `item`, and the cell passes its
 * place and its result on to `PlaceMark` and `Figures`.
 */
import { View } from 'react-native';

import { fields } from '@/base/fields';
import { color, space } from '@/base/tokens';
import { createStyles, px } from '@/platform/size';
import { Avatar } from '@/ui/Avatar';
import { Icon } from '@/ui/Icon';
import { Text } from '@/ui/Text';

import { Figures } from './Figures';
import { PlaceMark } from './PlaceMark';

/**
 * Added to `margin` in the title and set inside it in a row, so that both start at the same
 * distance from the edge.
 */
const INSET = 18;

/**
 * Derived from the reader, so a field added there reaches the cells without a second declaration.
 */
export type RankingRow = ReturnType<typeof readRankingRow>;

/**
 * The nickname may come under either spelling; `||` also passes over an empty one. If both are
 * empty, the cell shows its fallback name.
 */
export function readRankingRow(json: unknown) {
  const from = fields(json);
  const profile = from.at('user').at('profile');
  return {
    sort: from.count('sort'),
    nickName: profile.text('nickname') || profile.text('nickName'),
    avatarUrl: profile.at('avatar').at('content').text('url'),
    correct_count: from.count('correct_count'),
    score: from.number('score'),
  };
}

export function RankingTitle({ margin }: { margin: number }) {
  return (
    <View style={[styles.title, { paddingHorizontal: px(margin + INSET) }]}>
      <Icon name="trophy-fill" size={18} color="star" />
      <Text role="heading" variant="title">
        排行榜
      </Text>
    </View>
  );
}

interface UserCellProps {
  item: RankingRow;
  /** At its left and right. */
  margin: number;
  /**
   * Gives the row its own background and test id; the place and figures are drawn as for other
   * members.
   */
  isSelf?: boolean;
  /** The score instead of the number of right answers. */
  isScore?: boolean;
}

/** One member in the ranking of a test. */
export function UserCell({ item, margin, isSelf, isScore }: UserCellProps) {
  // With 12 right answers the row ends in "答对12题", and with `isScore` and a score of 85 in "85分";
  // `Figures` sets off the number in both.
  return (
    <View
      testID={isSelf ? 'own-place' : 'ranked'}
      style={[{ marginHorizontal: px(margin) }, isSelf && styles.own]}
    >
      <View style={styles.row}>
        <PlaceMark place={item.sort} />
        <Avatar src={item.avatarUrl} size={25} />
        <Text variant="name" weight="400" numberOfLines={1} style={styles.name}>
          {item.nickName || '未授权用户'}
        </Text>
        <Figures variant="small">{isScore ? `${item.score}分` : `答对${item.correct_count}题`}</Figures>
      </View>
    </View>
  );
}

const styles = createStyles({
  title: { height: 48, flexDirection: 'row', alignItems: 'center', gap: 6, backgroundColor: color.white },
  own: { backgroundColor: 'rgb(254, 247, 206)' },
  row: {
    height: 52,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    marginHorizontal: INSET,
    borderBottomWidth: space.hair,
    borderBottomColor: color.line,
  },
  name: { flex: 1, minWidth: 0 },
});
