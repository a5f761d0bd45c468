/*
 * Shows one short message in the middle of the screen, with a check for success, a spinner for
 * loading and no sign for plain text. It holds no timer: it stays until its parent stops drawing
 * it.
 */
import { useEffect } from 'react';
import { AccessibilityInfo, StyleSheet, View } from 'react-native';

import { color, radius } from '@/base/tokens';
import type { Notice } from '@/platform/dialogs';
import { createStyles } from '@/platform/size';
import { Icon } from '@/ui/Icon';
import { Spinner } from '@/ui/Spinner';
import { Text } from '@/ui/Text';

export function NoticeBox({ kind, text, mask }: Notice) {
  // Speaks on mount and whenever the text changes; a new `kind` with the same text is not
  // announced again.
  useEffect(() => {
    AccessibilityInfo.announceForAccessibility(text);
  }, [text]);

  // The outer view covers the whole screen. With `mask` it catches touches meant for the page;
  // without it `pointerEvents: 'none'` lets them through.
  return (
    <View style={[styles.screen, !mask && styles.untouchable]}>
      <View
        testID={`notice:${kind}`}
        accessible
        role={kind === 'loading' ? 'progressbar' : 'alert'}
        aria-label={text}
        style={[styles.box, kind !== 'text' && styles.withSign]}
      >
        {kind === 'success' && <Icon name="check" size={30} color="white" />}
        {kind === 'loading' && <Spinner color="white" size="large" silent />}
        {!!text && (
          <Text color="white" numberOfLines={6} style={styles.words}>
            {text}
          </Text>
        )}
      </View>
    </View>
  );
}

const styles = createStyles({
  screen: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  untouchable: { pointerEvents: 'none' },
  box: {
    maxWidth: 280,
    alignItems: 'center',
    gap: 6,
    paddingVertical: 11,
    paddingHorizontal: 18,
    borderRadius: radius.card,
    backgroundColor: color.toast,
  },
  withSign: { minWidth: 100, paddingTop: 17, paddingBottom: 14 },
  words: { fontSize: 14, lineHeight: 20, textAlign: 'center' },
});
