import { useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';

import { color } from '@/base/tokens';
import { BarIcon, NavigationBar, useBarHeight } from '@/components/NavigationBar';
import { LightStatusBar } from '@/ui/ColouredTop';

/** The scroll offset at which the bar has turned white. */
const WHITE_AT = 200;

interface MemberBarProps {
  title: string;
  scrolled: Animated.Value;
  onQrcode: () => void;
  onMore: () => void;
}

/** Two layers that fade into each other as the header scrolls away. The clear one in front takes the taps for both. */
export function MemberBar({ title, scrolled, onQrcode, onMore }: MemberBarProps) {
  const height = useBarHeight();
  const fading = (outputRange: number[]) => ({
    opacity: scrolled.interpolate({ inputRange: [0, WHITE_AT], outputRange, extrapolate: 'clamp' }),
  });
  const actions = (tint: 'white' | 'black') => (
    <>
      <BarIcon label="二维码" icon="qr-code" color={tint} onPress={onQrcode} />
      <BarIcon label="更多操作" icon="dots-three-bold" color={tint} onPress={onMore} />
    </>
  );

  return (
    <View style={[styles.bar, { height }]}>
      <Animated.View aria-hidden testID="white-bar" style={[styles.white, fading([0, 1])]}>
        <NavigationBar title={title} customRightComponent={actions('black')} />
      </Animated.View>
      {/* Never quite 0: iOS gives no touch to a view that it does not draw. */}
      <Animated.View style={[StyleSheet.absoluteFill, fading([1, 0.02])]}>
        <NavigationBar barStyle="transparent" customRightComponent={actions('white')} />
      </Animated.View>
      <StatusBarOverHeader scrolled={scrolled} />
    </View>
  );
}

/** A component of its own, so that scrolling renders nothing else. */
function StatusBarOverHeader({ scrolled }: { scrolled: Animated.Value }) {
  const [isOverHeader, setOverHeader] = useState(true);
  useEffect(() => {
    const id = scrolled.addListener(({ value }) => setOverHeader(value < WHITE_AT / 2));
    return () => scrolled.removeListener(id);
  }, [scrolled]);
  return isOverHeader && <LightStatusBar />;
}

const styles = StyleSheet.create({
  bar: { position: 'absolute', top: 0, left: 0, right: 0 },
  white: { ...StyleSheet.absoluteFill, backgroundColor: color.white, pointerEvents: 'none' },
});
