import type { StyleProp, ViewStyle } from 'react-native';

import { color } from '@/base/tokens';
import { AbovePage } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { type Backdrop, contentOf, Overlay, type OverlayContent } from '@/ui/Overlay';
import { CloseIcon } from '@/ui/Overlay/CloseIcon';
import { Text } from '@/ui/Text';

interface SheetProps extends Backdrop {
  /** Called once it has sunk, after the shade, the back key or the close icon: stop drawing it then. */
  onClose: () => void;
  title?: string;
  closeIcon?: boolean;
  dark?: boolean;
  /** False leaves it open when the shade is tapped. */
  shadeCloses?: boolean;
  style?: StyleProp<ViewStyle>;
  /** As a function it gets `leave(then)`, for a button that lets the sheet sink before it acts. */
  children: OverlayContent;
}

/** Rises from the lower edge when it is drawn: `{choosing && <Sheet onClose={…}>…</Sheet>}`. */
export function Sheet({
  onClose,
  title,
  closeIcon = false,
  dark = false,
  style,
  children,
  ...backdrop
}: SheetProps) {
  return (
    <AbovePage>
      <Overlay
        {...backdrop}
        place="bottom"
        label={title}
        onClose={onClose}
        style={[dark && styles.dark, style]}
      >
        {(leave) => (
          <>
            {!!title && (
              <Text role="heading" numberOfLines={1} style={dark ? styles.darkTitle : styles.title}>
                {title}
              </Text>
            )}
            {contentOf(children, leave)}
            {closeIcon && <CloseIcon dark={dark} onPress={() => leave(onClose)} />}
          </>
        )}
      </Overlay>
    </AbovePage>
  );
}

const title = { flexShrink: 0, marginHorizontal: 48, textAlign: 'center', fontWeight: '600' } as const;

const styles = createStyles({
  dark: { backgroundColor: color.night },
  title: { ...title, marginVertical: 21, fontSize: 17 },
  darkTitle: { ...title, marginVertical: 12, color: color.white },
});
