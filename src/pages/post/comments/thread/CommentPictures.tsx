/*
 * Hands a comment's picture addresses to the shared `ImageGrid` as a strip on a single line.
 */
import { View } from 'react-native';

import { ImageGrid } from '@/components/PostItem/media/ImageGrid';
import { createStyles } from '@/platform/size';

interface CommentPicturesProps {
  addresses: readonly string[];
  /** As `ImageGrid` takes it. */
  width: number;
}

export function CommentPictures({ addresses, width }: CommentPicturesProps) {
  // Leaving before the wrapper also drops its top margin, so a comment without pictures gets no
  // gap.
  if (addresses.length === 0) return null;
  const medias = addresses.map((url) => ({ url }));
  return (
    <View style={styles.strip}>
      <ImageGrid medias={medias} width={width} marginR={7} isSingleLine isHiddenMarginLfet />
    </View>
  );
}

const styles = createStyles({
  strip: { marginTop: 7 },
});
