/*
 * Draws a card with a heading and a single row of document previews, each with its file icon in
 * the corner and its title below. The sizes are worked out for a layout 375 wide, so that four
 * previews fill the card exactly.
 */
import { View } from 'react-native';

import { color, radius, shadow } from '@/base/tokens';
import { FileIcon, fileKindIcon } from '@/images/FileIcon';
import type { Datum } from '@/models/Datum';
import { open } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Picture } from '@/ui/Picture';
import { MoreLink, SectionHeading } from '@/ui/SectionHeading';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

/**
 * Taken off twice in `SIDE`, once for either side of the card: 375 - 27 - 50 = 298, and a quarter
 * of that is 74.5.
 */
const MARGIN = 13.5;
/**
 * Counted five times in `SIDE`: once to the left of each of the four documents and once after the
 * last.
 */
const GAP = 10;
/** Four fill the row. */
const SIDE = (375 - 2 * MARGIN - 5 * GAP) / 4;

/** A row of documents by their first page, which leads to the library. */
export function DatumRecommend({ datumList }: { datumList: readonly Datum[] }) {
  // One `Tap` wraps the whole card, so a press on a document opens the library page and not that
  // document.
  return (
    <Tap feedback="none" onPress={() => open('/pages/clinic/medicalData')} style={styles.card}>
      <SectionHeading small title="推荐下载" style={styles.heading}>
        <MoreLink words="查看更多" />
      </SectionHeading>
      <View style={styles.row}>
        {datumList.map(({ title, ext, previewImages }, index) => (
          <View key={index} style={styles.document}>
            <View>
              <Picture src={previewImages[0]?.url} style={styles.preview} />
              <View style={styles.kind}>
                <FileIcon kind={fileKindIcon(ext)} width={13.5} />
              </View>
            </View>
            <Text variant="micro" numberOfLines={2}>
              {title}
            </Text>
          </View>
        ))}
      </View>
    </Tap>
  );
}

/**
 * Views do not shrink by default in React Native, so a fifth document would start at 4 * 84.5 + 10
 * = 348. That is just the width of the card, 375 - 27, and `overflow: 'hidden'` cuts it off.
 */
const styles = createStyles({
  card: {
    marginHorizontal: MARGIN,
    paddingVertical: 12,
    borderRadius: radius.card,
    backgroundColor: color.white,
    boxShadow: shadow.card,
  },
  heading: { marginHorizontal: GAP, marginBottom: 10 },
  row: { flexDirection: 'row', overflow: 'hidden' },
  document: { width: SIDE, marginLeft: GAP, gap: 6 },
  preview: { width: SIDE, height: SIDE, borderRadius: radius.image },
  kind: { position: 'absolute', right: 0, bottom: 0, width: 16, height: 16, alignItems: 'flex-end' },
});
