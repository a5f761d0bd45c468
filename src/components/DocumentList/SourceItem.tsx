/*
 * Draws one document as a pressable row: the icon from `documentKindOf`, the title, and below it
 * the uploader, the downloads and a tag for paid documents. The component is generic, so both
 * callbacks receive the caller's own item type and not just a `Datum`. The dots button is nested
 * in the row, and its press goes to `handleMore` instead of `onPress`.
 */
import { View } from 'react-native';

import { shortened } from '@/base/shortened';
import { space } from '@/base/tokens';
import { FileIcon } from '@/images/FileIcon';
import { type Datum, Visibility } from '@/models/Datum';
import { createStyles } from '@/platform/size';
import { Hairline } from '@/ui/Divider';
import { Icon } from '@/ui/Icon';
import { Tag } from '@/ui/Tag';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

import { documentKindOf } from './documentKind';

/**
 * A name of eight characters is shown whole; one of nine becomes its first eight and "...".
 */
const LONGEST_NICKNAME = 8;

interface SourceItemProps<T extends Datum> {
  item: T;
  onPress: (item: T) => void;
  /** Ends the row with a dots button, which calls `handleMore`. */
  showMore?: boolean;
  /**
   * If this is left out while `showMore` is set, the dots are still drawn, but pressing them does
   * nothing.
   */
  handleMore?: (item: T) => void;
}

/** A document's row in a list. */
export function SourceItem<T extends Datum>({ item, onPress, showMore, handleMore }: SourceItemProps<T>) {
  // A document without a `user` starts its facts with the download count. The `Hairline` stands
  // outside the `Tap`, so it is not part of the area that can be pressed.
  return (
    <View>
      <Tap role="link" feedback="ground" onPress={() => onPress(item)} style={styles.row}>
        <FileIcon kind={documentKindOf(item)} width={39} />
        <View style={styles.words}>
          <Text weight="500" numberOfLines={1}>
            {item.title}
          </Text>
          <View style={styles.facts}>
            {item.user && (
              <Text variant="meta" color="meta" numberOfLines={1} style={styles.uploader}>
                {`上传者: ${shortened(item.user.nickName, LONGEST_NICKNAME)}`}
              </Text>
            )}
            <Text variant="meta" color="meta">{`${item.views}次下载`}</Text>
            {item.securityLevel === Visibility.paid && <Tag title="付费文档" tone="gold" />}
          </View>
        </View>
        {showMore && (
          <Tap label="更多" onPress={() => handleMore?.(item)} style={styles.more}>
            <Icon name="dots-three-vertical-bold" size={20} color="idle" />
          </Tap>
        )}
      </Tap>
      <Hairline />
    </View>
  );
}

/**
 * Only the uploader may shrink among the facts, so a long name gives way before the count and the
 * tag do. The negative margin of `more` cancels the row's padding on the right: its 44 wide press
 * area reaches the edge of the row and, stretched, takes the full height of 70.
 */
const styles = createStyles({
  row: { height: 70, flexDirection: 'row', alignItems: 'center', paddingHorizontal: space.gutter },
  words: { flex: 1, minWidth: 0, gap: 3, marginLeft: 13 },
  facts: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  uploader: { flexShrink: 1 },
  more: {
    width: 44,
    alignSelf: 'stretch',
    alignItems: 'center',
    justifyContent: 'center',
    marginRight: -space.gutter,
  },
});
