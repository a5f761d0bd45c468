import type { StyleProp, ViewStyle } from 'react-native';

import { AbovePage } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { type Backdrop, contentOf, Overlay, type OverlayContent } from '@/ui/Overlay';
import { CloseIcon } from '@/ui/Overlay/CloseIcon';
import { Text } from '@/ui/Text';

interface PopupProps extends Backdrop {
  /** Called once it has faded: stop drawing it then. Without it the member cannot dismiss the card. */
  onClose?: () => void;
  title?: string;
  closeIcon?: boolean;
  /** Whether a tap beside the card closes it, as the back key does. */
  shadeCloses?: boolean;
  /** For another width, padding or ground. */
  style?: StyleProp<ViewStyle>;
  /** As a function it gets `leave(then)`, for a button that lets the card fade before it acts. */
  children: OverlayContent;
}

/** A card in the middle of the screen, over the shade. For a plain question use `confirm`. */
export function Popup({
  onClose,
  title,
  closeIcon,
  shadeCloses = false,
  style,
  children,
  ...backdrop
}: PopupProps) {
  return (
    <AbovePage>
      <Overlay
        {...backdrop}
        place="middle"
        label={title}
        onClose={onClose}
        shadeCloses={shadeCloses}
        style={[styles.card, style]}
      >
        {(leave) => (
          <>
            {!!title && (
              <Text role="heading" style={styles.title}>
                {title}
              </Text>
            )}
            {contentOf(children, leave)}
            {closeIcon && onClose && <CloseIcon onPress={() => leave(onClose)} />}
          </>
        )}
      </Overlay>
    </AbovePage>
  );
}

const styles = createStyles({
  card: { padding: 20, paddingTop: 24 },
  title: { marginHorizontal: 20, marginBottom: 12, textAlign: 'center', fontSize: 17, fontWeight: '600' },
});
