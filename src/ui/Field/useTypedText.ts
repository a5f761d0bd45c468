import { startTransition, useOptimistic, useState } from 'react';
import type { TextInputProps } from 'react-native';

import { limitEdit } from './lengthLimit';

const takesPinyin = ({ inputMode = 'text', keyboardType = 'default' }: TextInputProps) =>
  keyboardType === 'default' && (inputMode === 'text' || inputMode === 'search');

/**
 * The props that keep unfinished pinyin alive in a controlled text box. The keyboard loses it whenever the native
 * text is set, and on iOS the native `maxLength` counts its letters.
 */
export function useTypedText(props: TextInputProps): TextInputProps {
  const { value, maxLength, onChangeText, onBlur } = props;
  // In a sheet or pop-up `value` arrives one render after the keystroke; React Native would put the old text back.
  const [current, echo] = useOptimistic(value);
  const [overrun, setOverrun] = useState<{ shown: string; kept: string }>();
  if (current === undefined) return {};

  const limit = takesPinyin(props) ? maxLength : undefined;
  const shown = overrun?.kept === current ? overrun.shown : current;

  return {
    value: shown,
    maxLength: limit === undefined ? maxLength : undefined,
    onChangeText(text) {
      const edit = limitEdit(current, text, limit ?? Infinity);
      setOverrun(edit.shown === edit.kept ? undefined : edit);
      startTransition(() => echo(edit.kept));
      onChangeText?.(edit.kept);
    },
    onBlur(event) {
      setOverrun(undefined);
      onBlur?.(event);
    },
  };
}
