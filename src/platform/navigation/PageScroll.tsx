import { useRef, useState } from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  type ScrollViewProps,
  StyleSheet,
} from 'react-native';

import { AboveKeyboard } from '../keyboard';
import { phone } from '../phone';
import { useOpenPage } from './page';
import { PullDownControl } from './PullDownControl';

const NEAR_BOTTOM = 50;

/** The props that make a list the page's scroll container, the source of pull-down and reach-bottom. */
export function usePageScroll() {
  const page = useOpenPage();
  const [refreshing, setRefreshing] = useState(false);
  const reachedAtHeight = useRef(0);

  function onRefresh() {
    const work: unknown[] = [];
    page.pulledDown.tell(work);
    setRefreshing(true);
    void Promise.allSettled(work).then(() => setRefreshing(false));
  }

  function onScroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
    const { height } = nativeEvent.contentSize;
    const offset = nativeEvent.contentOffset.y;
    // On iOS a pull-down scrolls too, and a short page is always near its bottom.
    if (offset <= 0 || height - offset - nativeEvent.layoutMeasurement.height > NEAR_BOTTOM) {
      reachedAtHeight.current = 0;
    } else if (reachedAtHeight.current !== height) {
      reachedAtHeight.current = height;
      page.reachedBottom.tell();
    }
  }

  const pulls = page.config.enablePullDownRefresh && !page.config.disableScroll;
  return {
    onScroll,
    scrollEventThrottle: 50,
    refreshControl: pulls ? <PullDownControl refreshing={refreshing} onRefresh={onRefresh} /> : undefined,
  };
}

/** The page's scroll container. Its last lines can be scrolled out from under the keyboard. */
export function PageScroll(props: Pick<ScrollViewProps, 'children' | 'style' | 'contentContainerStyle'>) {
  const scroller = (
    <ScrollView
      {...usePageScroll()}
      automaticallyAdjustKeyboardInsets
      keyboardShouldPersistTaps="handled"
      style={[styles.container, props.style]}
      contentContainerStyle={[styles.content, props.contentContainerStyle]}
    >
      {props.children}
    </ScrollView>
  );
  // Android knows no such insets.
  return phone.isAndroid ? <AboveKeyboard>{scroller}</AboveKeyboard> : scroller;
}

const styles = StyleSheet.create({
  container: { flex: 1 },
  content: { flexGrow: 1 },
});
