import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';

import { color, space } from '@/base/tokens';
import { NavigationBar } from '@/components/NavigationBar';
import { AboveKeyboard, FormScrollView } from '@/platform/keyboard';
import { back, useExitQuestion, useIsShown } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { BottomBar } from '@/ui/BottomBar';
import { Button } from '@/ui/Button';
import { Hairline } from '@/ui/Divider';
import { Icon } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

interface ComposerFrameProps {
  title: string;
  /** Stands at the bar's right end, and brings its own margin. */
  right?: ReactNode;
  publishText?: string;
  onPublish: () => unknown;
  /** Leaving would lose what the member has entered, and asks first. */
  hasWork?: boolean;
  /** Which of the page's own ways out ask: "取消" alone, or all others alone. Without it, all of them. */
  onlyAsks?: 'cancel' | 'back';
  /** Every way out asks, since leaving ends it. */
  isPublishing?: boolean;
  bounces?: boolean;
  /** They bring their own side margins, mostly as a `ComposerSection`. */
  children: ReactNode;
}

/**
 * A composer's bar, scroll area and two buttons, all clear of the keyboard. Where the page's row asks for a
 * scroll container, it needs `placesScroll`: this is that container.
 */
export function ComposerFrame({
  title,
  right,
  publishText = '确定发布',
  onPublish,
  hasWork = false,
  onlyAsks,
  isPublishing = false,
  bounces,
  children,
}: ComposerFrameProps) {
  const asking = isPublishing ? undefined : onlyAsks;
  const isShown = useIsShown();
  const askAndLeave = useExitQuestion(hasWork, {
    // Asked from a page above, the question has to say what would be lost.
    content: isShown ? '放弃发布并退出吗？' : `“${title}”尚未发布，放弃并退出吗？`,
    ownWays: asking === 'cancel' ? 'never' : undefined,
  });

  return (
    <View style={styles.page}>
      <NavigationBar title={title} customRightComponent={right} />
      <AboveKeyboard>
        <FormScrollView bounces={bounces} contentContainerStyle={styles.content}>
          {children}
        </FormScrollView>
        <BottomBar kind="buttons">
          <Button
            title="取消"
            kind="quiet"
            onPress={asking === 'back' ? back : askAndLeave}
            style={styles.button}
          />
          <Button title={publishText} onPress={onPublish} style={styles.button} />
        </BottomBar>
      </AboveKeyboard>
    </View>
  );
}

interface ComposerSectionProps {
  title?: string;
  /** A link at the right of the title. */
  more?: { title: string; onPress: () => void };
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** A block of a composer, inside the side margins. */
export function ComposerSection({ title, more, style, children }: ComposerSectionProps) {
  return (
    <View style={[styles.section, style]}>
      {!!title && (
        <View style={styles.heading}>
          <Text role="heading" variant="title">
            {title}
          </Text>
          {more && (
            <Tap onPress={() => more.onPress()} hitSlop={12} style={styles.more}>
              <Text variant="meta" color="meta">
                {more.title}
              </Text>
              <Icon name="caret-right" size={12} color="meta" />
            </Tap>
          )}
        </View>
      )}
      {children}
    </View>
  );
}

/** A `ComposerSection` under a line. */
export function DividedSection(props: ComposerSectionProps) {
  return (
    <View style={styles.divided}>
      <Hairline />
      <ComposerSection {...props} />
    </View>
  );
}

const styles = createStyles({
  page: { flex: 1, backgroundColor: color.white },
  content: { paddingBottom: 24 },
  button: { flex: 1 },
  section: { gap: 10, paddingTop: 14, paddingHorizontal: space.card },
  divided: { marginTop: 17 },
  heading: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  more: { flexDirection: 'row', alignItems: 'center', gap: 2 },
});
