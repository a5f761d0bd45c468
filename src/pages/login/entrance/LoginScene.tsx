import type { ReactNode } from 'react';
import { View } from 'react-native';
import Svg, { Path } from 'react-native-svg';

import { color } from '@/base/tokens';
import { createStyles } from '@/platform/size';

import { Brand } from './Brand';

interface LoginSceneProps {
  /** Moves the title up, to make room for an account above the buttons. */
  raised: boolean;
  children: ReactNode;
}

/** The coloured top with the product's name, and below it the ways in. */
export function LoginScene({ raised, children }: LoginSceneProps) {
  return (
    <>
      <View style={raised ? styles.raisedTop : styles.top}>
        <Svg width="100%" height="100%" viewBox="0 0 375 452" preserveAspectRatio="none">
          <Path d="M0 0H375V300H0Z" fill={color.tealPale} />
          <Path d="M0 236Q125 106 375 60V424C268 461 107 461 0 424Z" fill={color.tealTint} />
        </Svg>
      </View>
      <View style={[styles.title, raised && styles.raisedTitle]}>
        <Brand />
      </View>
      <View style={styles.ways}>{children}</View>
    </>
  );
}

const styles = createStyles({
  top: { height: '55.7%' },
  raisedTop: { height: '44%' },
  title: { position: 'absolute', top: '26%', left: 0, right: 0 },
  raisedTitle: { top: '14%' },
  ways: { flex: 1, gap: 14, paddingTop: 26, paddingHorizontal: 32 },
});
