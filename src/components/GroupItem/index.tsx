/*
 * Draws one group as a pressable header with logo, title, a line of facts and a join label, then
 * optionally the reason for recommending it, and closes with a hairline. The texts are worked out
 * from the item at each render and no state is kept, so a reused row shows whatever group it is
 * given next. Pressing the header opens the server page that the item names.
 */
import { View } from 'react-native';

import { color, radius, space } from '@/base/tokens';
import type { GroupListItem } from '@/models/GroupListItem';
import { openServerPage } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Avatar } from '@/ui/Avatar';
import { Hairline } from '@/ui/Divider';
import { Icon } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

const LOGO = 44;
const GAP = 12;
/**
 * Where the title begins, counted from the row's left edge: the gutter plus 44 plus 12. The reason
 * box and the hairline both start here, so a new logo size or gap moves them along with the text.
 */
const INSET = space.gutter + LOGO + GAP;
/** From this many documents on, a row counts them instead of the members. */
const MANY_DOCUMENTS = 30;

/**
 * An empty `tagText` adds nothing, not even its space. With the tags "心内 读图", 5 answers, 29
 * documents and 80 members the line reads "心内 读图 5个回答  80人加入"; with 30 documents it ends in
 * "30资料".
 */
function factsOf({ tagText, answerCount, datumCount, userCount }: GroupListItem) {
  const size = datumCount >= MANY_DOCUMENTS ? `${datumCount}资料` : `${userCount}人加入`;
  return `${tagText && `${tagText} `}${answerCount}个回答  ${size}`;
}

/** A group's row, which opens its home. "加入" is only a label: members join on the group's home. */
export function GroupItem({ item, showReason }: { item: GroupListItem; showReason?: boolean }) {
  // The reason and the hairline lie outside the `Tap`, so pressing them does not open the group.
  return (
    <View>
      <Tap role="link" feedback="ground" onPress={() => openServerPage(item.page)} style={styles.header}>
        <Avatar square src={item.logo.url} size={LOGO} />
        <View style={styles.words}>
          <Text weight="500" numberOfLines={1}>
            {item.title}
          </Text>
          <Text variant="meta" color="meta" numberOfLines={1}>
            {factsOf(item)}
          </Text>
        </View>
        <View style={[styles.label, item.isJoin ? styles.joined : styles.open]}>
          <Text variant="small" color={item.isJoin ? 'meta' : 'tealText'} weight="500">
            {item.isJoin ? '已加入' : '加入'}
          </Text>
        </View>
      </Tap>
      {showReason && !!item.recommendReason && (
        <View style={styles.reason}>
          <Icon name="quotes-fill" size={12} color="teal" style={styles.openingQuote} />
          <Text variant="small" color="ink2" style={styles.words}>
            {`${item.recommendReason} `}
            <Icon name="quotes-fill" size={12} color="teal" />
          </Text>
        </View>
      )}
      <Hairline inset={INSET} />
    </View>
  );
}

/**
 * `words` needs `minWidth: 0` to let a long title shrink and be cut off before it pushes the label
 * out of the row. One quote icon serves both ends of the reason, turned by 180 degrees for the
 * opening one.
 */
const styles = createStyles({
  header: {
    height: 68,
    flexDirection: 'row',
    alignItems: 'center',
    gap: GAP,
    paddingHorizontal: space.gutter,
  },
  words: { flex: 1, minWidth: 0 },
  label: { width: 58, height: 28, alignItems: 'center', justifyContent: 'center', borderRadius: radius.pill },
  open: { borderWidth: 1, borderColor: color.teal },
  joined: { backgroundColor: color.fill },
  reason: {
    flexDirection: 'row',
    gap: 4,
    marginLeft: INSET,
    marginRight: space.gutter,
    marginBottom: 12,
    paddingVertical: 8,
    paddingHorizontal: 10,
    borderRadius: radius.box,
    backgroundColor: color.tealTint,
  },
  openingQuote: { marginTop: 2, transform: [{ rotate: '180deg' }] },
});
