/*
 * Frames a form: the intro, the heading and the fields scroll together, while the buttons stay in
 * a bar below the scroll view. `AboveKeyboard` encloses both parts.
 */
import type { ReactNode } from 'react';

import { space } from '@/base/tokens';
import { AboveKeyboard, FormScrollView } from '@/platform/keyboard';
import { createStyles } from '@/platform/size';
import { BottomBar } from '@/ui/BottomBar';
import { Text } from '@/ui/Text';

interface FormPageProps {
  /** Scrolls with the form, above its heading. */
  intro?: ReactNode;
  heading?: string;
  /** They stay at the foot, one under the other. */
  buttons: ReactNode;
  children: ReactNode;
}

export function FormPage({ intro, heading, buttons, children }: FormPageProps) {
  // `!!` turns an empty heading into `false`, so no bare string ends up outside a `Text`.
  return (
    <AboveKeyboard>
      <FormScrollView>
        {intro}
        {!!heading && (
          <Text role="heading" variant="page" style={styles.heading}>
            {heading}
          </Text>
        )}
        {children}
      </FormScrollView>
      <BottomBar kind="buttons" bare style={styles.buttons}>
        {buttons}
      </BottomBar>
    </AboveKeyboard>
  );
}

/**
 * `column` stacks the buttons, and `stretch` makes each as wide as the bar allows.
 */
const styles = createStyles({
  heading: { marginHorizontal: space.form, marginTop: 20, marginBottom: 11 },
  buttons: { flexDirection: 'column', alignItems: 'stretch', gap: 4 },
});
