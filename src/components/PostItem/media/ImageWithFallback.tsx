import type { ReactNode, Ref } from 'react';
import type { StyleProp, View, ViewStyle } from 'react-native';

import { radius } from '@/base/tokens';
import { createStyles } from '@/platform/size';
import { Picture } from '@/ui/Picture';
import { Tap } from '@/ui/Tap';

import { imageError } from './imageFailures';

interface ImageWithFallbackProps {
  src: string;
  onClick: () => void;
  /** The frame, for the host's previewer to grow out of. */
  ref?: Ref<View>;
  style: StyleProp<ViewStyle>;
  /** Lies over the picture and shares its tap. */
  children?: ReactNode;
}

/** A thumbnail that gives way to the bare address when it does not load, and says so to the app. */
export function ImageWithFallback({ src, onClick, ref, style, children }: ImageWithFallbackProps) {
  const [bare = ''] = src.split('?');
  return (
    <Tap ref={ref} label="查看图片" feedback="none" onPress={onClick} style={style}>
      <Picture src={src} fallback={bare} onError={() => imageError.tell(bare)} style={styles.picture} />
      {children}
    </Tap>
  );
}

const styles = createStyles({
  picture: { flex: 1, borderRadius: radius.image },
});
