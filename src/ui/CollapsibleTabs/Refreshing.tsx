import { type ReactNode, useState } from 'react';
import { Animated, View } from 'react-native';

import { color, motion } from '@/base/tokens';
import { useEased, useReducedMotion } from '@/platform/motion';
import { useRestartedTimer } from '@/platform/navigation';
import { useSafeArea } from '@/platform/safeArea';
import { createStyles, px } from '@/platform/size';
import { Spinner } from '@/ui/Spinner';
import { Text } from '@/ui/Text';

const ROW_HEIGHT = 60;
const REFRESH_HEIGHT = 80;
const REFRESH_SHOWS_MS = 1000;

/** For `refreshing`: true for a second after each start, whether or not the responses have come. */
export function useBriefRefreshing() {
  const [refreshing, setRefreshing] = useState(false);
  const restartTimer = useRestartedTimer();

  function start() {
    setRefreshing(true);
    restartTimer(REFRESH_SHOWS_MS, () => setRefreshing(false));
  }
  return [refreshing, start] as const;
}

/** Stands above the tabs' lists while they refresh, and at the end of a feed. */
export function LoadingRow({ wordless = false }: { wordless?: boolean }) {
  return (
    <View style={styles.row}>
      <Spinner silent={!wordless} />
      {!wordless && (
        <Text variant="small" color="meta">
          加载中
        </Text>
      )}
    </View>
  );
}

interface RefreshingProps {
  refreshing: boolean;
  wordless?: boolean;
  /** Keeps the row clear of the status bar. */
  isAtScreenTop?: boolean;
  children: ReactNode;
}

/** Slides its children down to show the loading row behind them; no list is laid out anew for it. */
export function Refreshing({ refreshing, wordless, isAtScreenTop, children }: RefreshingProps) {
  const { top } = useSafeArea();
  const duration = useReducedMotion() ? 0 : motion.sheet;
  const translateY = useEased(refreshing ? px(REFRESH_HEIGHT) : 0, duration, 0);

  return (
    <View style={styles.frame}>
      {refreshing && (
        <View
          role="progressbar"
          aria-label="刷新"
          style={[styles.behind, isAtScreenTop && { paddingTop: top }]}
        >
          <LoadingRow wordless={wordless} />
        </View>
      )}
      <Animated.View style={[styles.frame, { transform: [{ translateY }] }]}>{children}</Animated.View>
    </View>
  );
}

const styles = createStyles({
  row: { height: ROW_HEIGHT, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8 },
  frame: { flex: 1, overflow: 'hidden', backgroundColor: color.white },
  behind: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    height: REFRESH_HEIGHT,
    justifyContent: 'center',
  },
});
