import { type ComponentProps, useState } from 'react';
import { View } from 'react-native';

import type { PictureSize } from '@/platform/Image';
import { createStyles } from '@/platform/size';

import { Picture } from '.';

type PictureProps = Omit<ComponentProps<typeof Picture>, 'onLoad' | 'style'>;

const ratioOf = ({ width, height }: PictureSize) => (width > 0 && height > 0 ? width / height : undefined);

interface WidePictureProps extends PictureProps {
  /** The size that the server states; zeros when it states none. */
  size: PictureSize;
  /** Width by height, until a picture without a stated size has loaded. */
  usualRatio: number;
}

/** Across its parent's whole width, in its own proportions. */
export function WidePicture({ size, usualRatio, ...picture }: WidePictureProps) {
  const [loadedRatio, setLoadedRatio] = useState<number>();
  return (
    <Picture
      {...picture}
      onLoad={(loaded) => setLoadedRatio(ratioOf(loaded))}
      style={{ width: '100%', aspectRatio: ratioOf(size) ?? loadedRatio ?? usualRatio }}
    />
  );
}

interface UnfoldingPictureProps extends Omit<PictureProps, 'fit'> {
  /** In the phone's own units. */
  width: number;
  /** Its height in the meantime, unseen: a phone loads no picture into a view without a size. */
  loadingHeight: number;
}

/** Takes no height until its own proportions are known, and none if they never are. */
export function UnfoldingPicture({ width, loadingHeight, ...picture }: UnfoldingPictureProps) {
  const [ratio, setRatio] = useState<number>();
  const height = ratio ? width / ratio : 0;
  return (
    <View style={[styles.frame, { height }]}>
      <Picture
        {...picture}
        fit="contain"
        onLoad={(loaded) => setRatio(ratioOf(loaded))}
        style={{ width, height: height || loadingHeight }}
      />
    </View>
  );
}

const styles = createStyles({
  frame: { overflow: 'hidden' },
});
