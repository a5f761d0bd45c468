import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

import { px } from '@/platform/size';
import { Icon, type IconName } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';

export const BUTTON_SIZE = 40;
const ICON_SIZE = 20;

/** Lies behind the white controls, which would not show on a white slide. */
export const CONTROL_SHADE = 'rgba(0,0,0,0.3)';

interface BoxButtonProps {
  label: string;
  icon: IconName;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
}

/** A white icon over the video. */
export function BoxButton({ label, icon, onPress, style }: BoxButtonProps) {
  return (
    <Tap label={label} onPress={() => onPress()} style={[styles.button, style]}>
      <Icon name={icon} size={ICON_SIZE / px(1)} color="white" />
    </Tap>
  );
}

interface WindowButtonProps extends Pick<BoxButtonProps, 'style'> {
  isFull: boolean;
  onChange: (isFull: boolean) => void;
}

/** Enters full screen, or leaves it. */
export function WindowButton({ isFull, onChange, style }: WindowButtonProps) {
  return (
    <BoxButton
      label={isFull ? '退出全屏' : '全屏'}
      icon={isFull ? 'corners-in' : 'corners-out'}
      onPress={() => onChange(!isFull)}
      style={style}
    />
  );
}

const styles = StyleSheet.create({
  button: { width: BUTTON_SIZE, height: BUTTON_SIZE, alignItems: 'center', justifyContent: 'center' },
});
