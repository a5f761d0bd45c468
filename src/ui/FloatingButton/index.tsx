import type { ReactNode } from 'react';
import type { ViewStyle } from 'react-native';

import { color, radius, shadow } from '@/base/tokens';
import { createStyles, px } from '@/platform/size';
import { Icon, type IconName } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

/** In the design's units from the page's edges. Without `left` and `right` the button is centred. */
export interface Place {
  bottom: number;
  left?: number;
  right?: number;
}

export function floatingAt({ bottom, left, right }: Place): ViewStyle {
  const isCentred = left === undefined && right === undefined;
  return {
    position: 'absolute',
    bottom: px(bottom),
    left: left && px(left),
    right: right && px(right),
    alignSelf: isCentred ? 'center' : undefined,
  };
}

interface FloatingProps {
  onPress: () => void;
  place: Place;
  tone?: 'act' | 'teal' | 'gold' | 'red';
  /** A colour that the server names, in place of the tone's. */
  fill?: string;
}

interface RoundButtonProps extends FloatingProps {
  label: string;
  icon?: IconName;
  size?: number;
}

/** The round button over a list; a plus unless another icon is given. */
export function RoundButton(props: RoundButtonProps) {
  const { label, onPress, place, tone = 'act', icon = 'plus-bold', size = 48, fill } = props;
  return (
    <Tap
      label={label}
      onPress={() => onPress()}
      style={[
        styles.button,
        styles[tone],
        floatingAt(place),
        { width: px(size), height: px(size) },
        !!fill && { backgroundColor: fill },
      ]}
    >
      <Icon name={icon} size={24} color="white" />
    </Tap>
  );
}

interface LabelledButtonProps extends FloatingProps {
  title: string;
  icon?: IconName;
  /** As wide as its words unless given. */
  width?: number;
  /** Lies over the button, as `AuthButton` does. */
  children?: ReactNode;
}

/** The pill with an icon and words over a list. */
export function LabelledButton(props: LabelledButtonProps) {
  const { title, onPress, place, tone = 'act', icon, width, fill, children } = props;
  const words = tone === 'gold' ? 'ink' : 'white';
  return (
    <Tap
      onPress={() => onPress()}
      style={[
        styles.button,
        styles.labelled,
        styles[tone],
        floatingAt(place),
        !!width && { width: px(width) },
        !!fill && { backgroundColor: fill },
      ]}
    >
      {icon && <Icon name={icon} size={18} color={words} />}
      <Text variant="bar" color={words} numberOfLines={1}>
        {title}
      </Text>
      {children}
    </Tap>
  );
}

const styles = createStyles({
  button: { alignItems: 'center', justifyContent: 'center', borderRadius: radius.pill },
  labelled: { height: 42, flexDirection: 'row', gap: 5, paddingHorizontal: 18 },
  act: { backgroundColor: color.act, boxShadow: shadow.floatAct },
  gold: { backgroundColor: color.gold, boxShadow: shadow.card },
  red: { backgroundColor: color.red, boxShadow: shadow.card },
  teal: { backgroundColor: color.teal, boxShadow: shadow.floatTeal },
});
