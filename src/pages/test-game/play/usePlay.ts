import { useRef, useState } from 'react';

import type { Fields } from '@/base/fields';
import { TestItem } from '@/models/TestItem';
import { withLoading } from '@/platform/dialogs';
import { open, usePage, useShow } from '@/platform/navigation';
import { Api } from '@/services/api';
import { dataOf, rowsAs } from '@/services/response';
import { SENT_ONCE, useSendForm } from '@/utils/forms/useSendForm';
import { useLoaded } from '@/utils/loading/useLoaded';

const PAUSE_MS = 2000;

/** The letter that a time-out gives. */
export const NO_LETTER = '';

/** One play of a level, from its first question to the result page. `start` is the record that the level page made. */
export function usePlay(levelId: string, start: Fields) {
  const page = usePage();
  const { value: questions = [] } = useLoaded(
    () => withLoading(Api.gameQestion({ id: levelId }), { text: '加载中...' }),
    rowsAs(TestItem.parseJson),
    { followsChanges: false },
  );
  const [index, setIndex] = useState(0);
  const [letter, setLetter] = useState<string>();
  // Not state: a tap and a time-out can come before the next render.
  const answers = useRef<{ test_id: string; user_option: string }[]>([]);
  const [hasChosen, setHasChosen] = useState(false);
  const [isOver, setOver] = useState(false);

  const [handIn] = useSendForm({
    content: SENT_ONCE,
    send: () =>
      Api.gameResult({
        directory_id: start.id('directory_id') || undefined,
        game_time_id: start.id('game_time_id') || undefined,
        user_options: answers.current,
      }),
    overlay: '提交中',
    onAccepted: () => setOver(true),
    leave: (_, response) =>
      open('/pages/test-game/result', { checkResult: JSON.stringify(dataOf(response) ?? {}) }),
  });

  const question = questions[index];
  const isLast = index === questions.length - 1;

  /** Only a question's first answer counts. After the last one, every further call repeats a failed hand-in. */
  function answer(given: string) {
    if (!question) return;
    const isFirst = answers.current.length === index;
    if (isFirst) {
      answers.current.push({ test_id: question.id, user_option: given });
      setLetter(given);
      if (given !== NO_LETTER) setHasChosen(true);
    }
    if (isLast) void handIn();
    else if (isFirst) page.later(PAUSE_MS, showNext);
  }
  // The last question's time can run out under another page.
  useShow(() => isLast && letter !== undefined && !isOver && handIn());

  function showNext() {
    setIndex(index + 1);
    setLetter(undefined);
  }

  /** Whether the member would lose an answer by leaving. */
  const hasWork = hasChosen && !isOver;
  return { count: questions.length, index, question, letter, answer, isOver, hasWork };
}
