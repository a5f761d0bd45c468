import { View } from 'react-native';

import { space } from '@/base/tokens';
import type { Datum } from '@/models/Datum';
import { open } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Hairline } from '@/ui/Divider';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

import { useLibraryGate } from '../parts/useLibraryGate';

/** Returns what draws the rows of a page's guidelines or pathways, and the one certification prompt that they share. */
export function useGuideRows() {
  const [checkCertified, guide] = useLibraryGate();

  function openDetails({ id, isPath }: Datum) {
    if (checkCertified()) open(isPath ? '/pages/clinic/pathDetails' : '/pages/clinic/guideDetails', { id });
  }

  const renderRow = (post: Datum) => <GuideItem post={post} onPress={openDetails} />;
  return [renderRow, guide] as const;
}

function GuideItem({ post, onPress }: { post: Datum; onPress: (post: Datum) => void }) {
  return (
    <View>
      <Tap role="link" feedback="ground" onPress={() => onPress(post)} style={styles.row}>
        <Text variant="title" numberOfLines={3}>
          {post.title}
        </Text>
        {!!post.subject && (
          <Text color="ink2" numberOfLines={3} style={styles.subject}>
            {post.subject}
          </Text>
        )}
        <Text variant="meta" color="meta">
          {post.date}
        </Text>
      </Tap>
      <Hairline />
    </View>
  );
}

const styles = createStyles({
  row: { gap: 5, paddingHorizontal: space.gutter, paddingVertical: 14 },
  subject: { fontSize: 14, lineHeight: 22 },
});
