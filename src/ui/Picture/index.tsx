import { type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { color } from '@/base/tokens';
import { type PictureFit, type PictureSize, PlatformImage } from '@/platform/Image';
import { createStyles } from '@/platform/size';
import { Icon } from '@/ui/Icon';

interface PictureProps {
  /** A web address or the path of a local file. */
  src: string | undefined;
  /** Tried when `src` does not load: mostly the bare address behind a thumbnail. */
  fallback?: string;
  fit?: PictureFit;
  /** What a screen reader says; without it the picture is decoration. */
  label?: string;
  /** Shown when there is no picture, instead of the grey icon. */
  missing?: ReactNode;
  /** Gets the picture's own size in pixels. */
  onLoad?: (size: PictureSize) => void;
  /** Called for each address that does not load. */
  onError?: () => void;
  /** Size and corners. */
  style?: StyleProp<ViewStyle>;
}

export function Picture({ src, fallback, fit, label, missing, onLoad, onError, style }: PictureProps) {
  const [progress, setProgress] = useState({ src, failed: [] as string[], loaded: false });
  if (progress.src !== src) setProgress({ src, failed: [], loaded: false });
  const { failed, loaded } = progress;
  const address = [src, fallback].find((candidate) => candidate && !failed.includes(candidate));

  return (
    <View
      role={label ? 'img' : undefined}
      aria-label={label}
      accessible={!!label}
      style={[styles.frame, !loaded && styles.ground, style]}
    >
      {address ? (
        <PlatformImage
          src={address}
          fit={fit}
          style={StyleSheet.absoluteFill}
          onLoad={(size) => {
            setProgress({ src, failed, loaded: true });
            onLoad?.(size);
          }}
          onError={() => {
            setProgress({ src, failed: [...failed, address], loaded: false });
            onError?.();
          }}
        />
      ) : (
        (missing ?? <Icon name="image" size={48} color="noPicture" style={styles.icon} />)
      )}
    </View>
  );
}

const styles = createStyles({
  frame: { alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  ground: { backgroundColor: color.ground },
  icon: { maxWidth: '55%', maxHeight: '55%' },
});
