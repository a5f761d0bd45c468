/*
 * Tests two sheets of the answer page through what the member sees and what reaches the backend.
 * The prompt about ticks runs in a small component that joins the real turner and answer card, so
 * each button's effect shows in one line of text. The analysis sheet runs alone, with a mock for
 * closing and a backend that can be told to stall or fail.
 */
import { screen } from '@testing-library/react-native';
import { useState } from 'react';

import { TestItem } from '@/models/TestItem';
import { notice } from '@/platform/dialogs';
import { Button } from '@/ui/Button';
import { Text } from '@/ui/Text';
import { backend, show } from '@testing/app';
import { choose, optionOf, setUpPractice } from '@testing/practice';
import { happen, pass, sentTo, tap, tapAndWait, type } from '@testing/steps';

import { AnalysisUpload } from '../analysis/AnalysisUpload';
import { QuestionPager } from '../questions/QuestionPager';
import { useTurner } from '../questions/useTurner';
import { QuestionSlide } from './QuestionSlide';
import { TicksPrompt } from './TicksPrompt';
import { useAnswers } from './useAnswers';

setUpPractice();

describe('the prompt about the ticks of a multiple-choice question', () => {
  // Both options have the same text, so only the letter tells them apart. The card keeps its entry
  // under id 7.
  const question = TestItem.parseJson({
    id: 7,
    test_corrects: ['A', 'B'],
    test_options: ['A', 'B'].map((option_name) => ({ option_name, option: '地高辛' })),
  });

  function Practice({ isLast }: { isLast: boolean }) {
    const [position, turner] = useTurner();
    const [card, answers] = useAnswers();
    // The prompt is mounted only while this is true, so its disappearance shows that it called
    // `onClose`.
    const [isAsking, setAsking] = useState(false);
    const shared = { question, isLast, answers, turner };
    // The text makes the turner's position and the card's size visible. The slide stays at
    // position 0, so the first question's ticks can still be checked after a turn to 1.
    return (
      <>
        <Text>{`at ${position}, ${Object.keys(card).length} answered`}</Text>
        <QuestionSlide {...shared} position={0} />
        <QuestionPager turner={turner} count={isLast ? 1 : 2} renderSlide={() => null} />
        <Button title="ask" onPress={() => setAsking(true)} />
        {isAsking && <TicksPrompt {...shared} onClose={() => setAsking(false)} />}
      </>
    );
  }

  // Columns: button, whether the question is the last, the expected text, whether B stays ticked,
  // and the notice. Going on without submitting empties the card, so "1 answered" becomes "0
  // answered"; on the last question the position also stays 0 and a notice appears.
  test.each([
    ['提交答案', false, 'at 1, 1 answered', true, undefined],
    ['进入下一题', false, 'at 1, 0 answered', false, undefined],
    ['进入下一题', true, 'at 0, 0 answered', false, '这是最后一题，请交卷'],
    ['留在本题', false, 'at 0, 1 answered', true, undefined],
    ['关闭', false, 'at 0, 1 answered', true, undefined],
  ])('closes by %s, not by its shade (last: %s)', async (button, isLast, state, checked, message) => {
    await show(<Practice isLast={isLast} />);
    await choose('B');
    await tapAndWait('ask');
    // Had the shade closed the prompt, the button tapped next would be gone.
    await tapAndWait(screen.getByTestId('shade'));
    await tapAndWait(button);
    await pass(500);

    expect(screen.queryByText('是否提交本题答案')).toBeNull();
    expect(screen.getByText(state)).toBeVisible();
    // An undefined message means that no notice may have appeared.
    expect([optionOf('B').props.accessibilityState.checked, notice.get()?.text]).toEqual([checked, message]);
  });
});

describe("a member's own analysis", () => {
  const CREATE = '/post/create';
  const FIELD = '请输入题目解析';

  // Returns the mock so that a test can count how often the sheet asked to close.
  async function showSheet() {
    const onClose = jest.fn();
    await show(<AnalysisUpload testId="70001" onClose={onClose} />);
    return onClose;
  }

  test('is counted, and sent once and as typed unless it is empty', async () => {
    const onClose = await showSheet();
    // This tap comes while the field is empty. It must send nothing, since the list checked at the
    // end has one request only.
    await tap('提交');
    // Four characters and two outer spaces make the 6 of "6/300"; trimmed text would give 4.
    await type(FIELD, ' 先看导联 ');
    expect(screen.getByText('6/300')).toBeOnTheScreen();

    // The response is held back until `respond` runs, which leaves time for a second tap during
    // the upload.
    const respond = backend().troubles.set('silent', { path: CREATE });
    await tap('提交');
    await tap('提交');
    expect(notice.get()?.text).toBe('上传中');
    await happen(respond);
    // `toMatchObject` also compares the array's length, so a second request would fail here.
    expect(sentTo(CREATE)).toMatchObject([{ content: ' 先看导联 ', type: 10, test_id: '70001' }]);
    expect([notice.get()?.text, onClose.mock.calls.length]).toEqual(['解析上传成功，请等待审核', 1]);
  });

  test.each([
    ['refused', '系统繁忙，请稍后再试'],
    ['html', '网络异常，请稍后重试'],
  ] as const)('stays in its sheet when the response is %s', async (trouble, words) => {
    backend().troubles.set(trouble, { path: CREATE });
    const onClose = await showSheet();
    await type(FIELD, '先看导联');
    await tap('提交');
    expect(screen.getByDisplayValue('先看导联')).toBeOnTheScreen();
    // One request went out, the notice gives the reason, and `onClose` was never called, so the
    // text above is still there to send again.
    expect([sentTo(CREATE).length, notice.get()?.text, onClose.mock.calls]).toEqual([1, words, []]);
  });
});
