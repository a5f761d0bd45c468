/*
 * Checks how a controlled `TextInput` inside a `Popup` treats pinyin, length limits and late
 * values. `NameBox` owns the text as a page would, and `held` records what it owns at each render,
 * so a test can compare that with what the box displays.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import { useLayoutEffect, useState } from 'react';

import { Popup } from '@/ui/Popup';
import { settle, show } from '@testing/app';

import { TextInput, type TextInputProps } from '.';

const held = jest.fn();

function NameBox({ initial = '', ...props }: TextInputProps & { initial?: string }) {
  const [name, setName] = useState(initial);
  held(name);
  return (
    <Popup title="花名" onClose={() => {}}>
      <TextInput placeholder="名字" value={name} onChangeText={setName} {...props} />
    </Popup>
  );
}

const box = () => screen.getByPlaceholderText('名字');

/**
 * Each text is the whole content of the box after a keystroke, not just the characters added.
 */
async function type(...texts: string[]) {
  for (const text of texts) fireEvent.changeText(box(), text);
  await settle();
}

test('a box in a pop-up shows a keystroke before the new value has been handed up to it', async () => {
  const seen: string[] = [];
  function Owner() {
    const [name, setName] = useState('z');
    // Runs in the commit of the keystroke, before `AbovePage` has rendered the new children.
    useLayoutEffect(() => {
      if (name !== 'z') seen.push(box().props.value);
    }, [name]);
    return (
      <Popup title="花名" onClose={() => {}}>
        <TextInput placeholder="名字" value={name} onChangeText={setName} />
      </Popup>
    );
  }
  await show(<Owner />);
  await type('zh');
  // 'z' here would mean that the old text had been put back over the keystroke.
  expect(seen).toEqual(['zh']);
});

// Columns: case, text at the start, edits, text shown, text the owner keeps. In the third row the
// 13 characters exceed the limit by 8, so the last 8 letters and blanks are cut from the kept
// text, leaving 张三李zh, while the box shows them all. In the CT row the second edit is compared
// with the kept 一二三四五, so CT， counts as three new characters and goes.
test.each([
  ['unfinished pinyin runs over', '', ['zhuang'], 'zhuang', 'zhuan'],
  ['and becomes a character', '', ['zhuang', '壮'], '壮', '壮'],
  ['syllables with thin blanks', '张三李', ['张三李zhuang\u2006shi'], '张三李zhuang\u2006shi', '张三李zh'],
  ['half of it chosen', '张三李', ['张三李zhuang shi', '张三李壮shi'], '张三李壮shi', '张三李壮s'],
  ['finished text is cut', '张三李四', ['张三李四zhuang shi', '张三李四壮士'], '张三李四壮', '张三李四壮'],
  ['in the middle the new text gives way', '一二四五', ['一二三三三四五'], '一二三四五', '一二三四五'],
  [
    'also after letters that ran over',
    '一二三四五',
    ['一二CT三四五', '一二CT，三四五'],
    '一二三四五',
    '一二三四五',
  ],
  ['letters before a word', '一abcd', ['一xabcd'], '一xabcd', '一abcd'],
  ['no half emoji', '一二三四', ['一二三四😀'], '一二三四', '一二三四'],
])('a limit of five: %s', async (_, initial, texts, shown, kept) => {
  await show(<NameBox initial={initial} maxLength={5} />);
  await type(...texts);
  expect(box()).toHaveDisplayValue(shown);
  expect(held).toHaveBeenLastCalledWith(kept);

  // Leaving the box ends the overrun, so the display falls back to the kept text.
  fireEvent(box(), 'blur');
  expect(box()).toHaveDisplayValue(kept);
});

// A box that may take pinyin gets no native limit, as the limit is applied in JavaScript.
test.each([
  [{}, undefined],
  [{ inputMode: 'numeric' }, 5],
  [{ keyboardType: 'ascii-capable' }, 5],
] as const)('with %j the native limit is %s', async (props, limit) => {
  await show(<NameBox maxLength={5} {...props} />);
  expect(box().props.maxLength).toBe(limit);
});
