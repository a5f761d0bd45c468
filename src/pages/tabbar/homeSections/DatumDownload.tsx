import { useRef, useState } from 'react';
import { ScrollView, View } from 'react-native';

import { color, radius, space } from '@/base/tokens';
import { FileIcon, fileKindIcon } from '@/images/FileIcon';
import type { Datum } from '@/models/Datum';
import { useTicksInSight } from '@/platform/inSight';
import { open } from '@/platform/navigation';
import { createStyles, px } from '@/platform/size';
import { Hairline } from '@/ui/Divider';
import { SectionHeading } from '@/ui/SectionHeading';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

import { type HomeSections, useSection } from './useHomeSections';

const PAGES = [0, 1, 2];
const PER_PAGE = 3;
const PAGE_WIDTH = 240;
const GAP = 10;
const TURNS_EVERY_MS = 3000;

/** Nine documents in three pages that turn by themselves. They lead to the library. */
export function DatumDownload({ list }: { list: HomeSections['documents'] }) {
  const documents = useSection(list) ?? [];
  const section = useRef<View>(null);
  const strip = useRef<ScrollView>(null);
  // A drag by hand does not change it.
  const [front, setFront] = useState(0);
  const pages = documents.length > 0 ? PAGES : [];

  useTicksInSight(section, TURNS_EVERY_MS, () => {
    const next = (front + 1) % PAGES.length;
    setFront(next);
    strip.current?.scrollTo({ x: px(PAGE_WIDTH + GAP) * next, animated: true });
  });

  return (
    <View ref={section} collapsable={false}>
      <SectionHeading title="资料下载" style={styles.heading}>
        <View style={styles.dots}>
          {pages.map((page) => (
            <View key={page} style={[styles.dot, page === front && styles.frontDot]} />
          ))}
        </View>
      </SectionHeading>
      <ScrollView
        ref={strip}
        horizontal
        showsHorizontalScrollIndicator={false}
        style={styles.strip}
        contentContainerStyle={styles.pages}
      >
        {pages.map((page) => (
          <View key={page} style={styles.page}>
            {documents.slice(page * PER_PAGE, (page + 1) * PER_PAGE).map((document, index) => (
              <DocumentRow key={index} document={document} divided={index > 0} />
            ))}
          </View>
        ))}
      </ScrollView>
      <Hairline />
    </View>
  );
}

function DocumentRow({ document, divided }: { document: Datum; divided: boolean }) {
  return (
    <Tap
      onPress={() => open('/pages/clinic/medicalData')}
      style={[styles.document, divided && styles.divided]}
    >
      <View style={styles.titleLine}>
        <FileIcon kind={fileKindIcon(document.ext)} width={14} />
        <Text variant="micro" weight="500" numberOfLines={1} style={styles.shrinks}>
          {document.title}
        </Text>
      </View>
      <View style={styles.sourceLine}>
        <Text variant="micro" color="meta" numberOfLines={1} style={styles.shrinks}>
          {document.user?.nickName ?? ''}
        </Text>
        <Text variant="micro" color="meta" style={styles.whole}>{`${document.views}次下载`}</Text>
      </View>
    </Tap>
  );
}

const styles = createStyles({
  heading: { marginHorizontal: space.gutter, marginTop: 15, marginBottom: 11 },
  dots: { flexDirection: 'row', gap: 5 },
  dot: { width: 5, height: 5, borderRadius: radius.pill, backgroundColor: color.border },
  frontDot: { width: 12, backgroundColor: color.teal },
  strip: { height: 150, marginBottom: 15 },
  pages: { paddingHorizontal: space.gutter, gap: GAP },
  page: { width: PAGE_WIDTH, paddingHorizontal: 12, borderRadius: radius.box, backgroundColor: color.fill },
  document: { flex: 1, justifyContent: 'center', gap: 1 },
  divided: { borderTopWidth: space.hair, borderTopColor: color.barLine },
  titleLine: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  sourceLine: { flexDirection: 'row', gap: 10, paddingLeft: 20 },
  shrinks: { flexShrink: 1 },
  whole: { flexShrink: 0 },
});
