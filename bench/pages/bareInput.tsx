/*
 * Shows one controlled field that sets state and renders again at each change, with nothing else
 * on the page.
 */
import { useState } from 'react';
import { TextInput } from 'react-native';

/** What a keystroke costs at the least. */
export default function BareInputPage() {
  const [text, setText] = useState('');
  return (
    <TextInput
      multiline
      placeholder="输入"
      value={text}
      onChangeText={setText}
      style={{ height: 130, margin: 25, fontSize: 15, lineHeight: 24 }}
    />
  );
}
