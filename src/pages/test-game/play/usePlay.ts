import { useEffect, useEffectEvent, useRef, useState } from 'react';

import type { Fields } from '@/base/fields';
import { TestItem } from '@/models/TestItem';
import { open, useIsShown, usePage } from '@/platform/navigation';
import { useSubmitOnce } from '@/platform/useSubmitOnce';
import { Api } from '@/services/api';
import { dataOf, rowsAs, succeeded } from '@/services/response';
import { useLoaded } from '@/utils/loading/useLoaded';

const PAUSE_MS = 2000;

/** The letter that a time-out gives. */
export const NO_LETTER = '';

/** One play of a level, from its first question to the result page. `start` is the record that the level page made. */
export function usePlay(levelId: string, start: Fields) {
  const page = usePage();
  const { value: questions = [] } = useLoaded(
    () => Api.gameQestion({ id: levelId }),
    rowsAs(TestItem.parseJson),
  );
  const [index, setIndex] = useState(0);
  const [letter, setLetter] = useState<string>();
  // Not state: a tap and a time-out can come before the next render.
  const answers = useRef<{ test_id: string; user_option: string }[]>([]);
  const [checkResult, setCheckResult] = useState<string>();
  const openResult = useResultOpening(checkResult);

  const [handIn] = useSubmitOnce(async () => {
    const response = await Api.gameResult({
      directory_id: start.id('directory_id') || undefined,
      game_time_id: start.id('game_time_id') || undefined,
      user_options: answers.current,
    });
    if (succeeded(response)) setCheckResult(JSON.stringify(dataOf(response) ?? {}));
  });

  const question = questions[index];

  /** Only a question's first answer counts. After the last one, every further call repeats a failed hand-in. */
  function answer(given: string) {
    if (!question) return;
    if (checkResult) return openResult();
    const isFirst = answers.current.length === index;
    if (isFirst) {
      answers.current.push({ test_id: question.id, user_option: given });
      setLetter(given);
    }
    if (index === questions.length - 1) void handIn();
    else if (isFirst) page.later(PAUSE_MS, showNext);
  }

  function showNext() {
    setIndex(index + 1);
    setLetter(undefined);
  }

  return { count: questions.length, index, question, letter, answer, isOver: !!checkResult };
}

/** Opens the result once: at once, or when the play is on top again. No show tells that after a hosted page, so a tap asks too. */
function useResultOpening(checkResult: string | undefined) {
  const page = usePage();
  const isShown = useIsShown();
  const hasOpened = useRef(false);

  function openResult() {
    if (!checkResult || !page.isOnTop() || hasOpened.current) return;
    hasOpened.current = true;
    open('/pages/test-game/result', { checkResult });
  }
  const openWhenDue = useEffectEvent(openResult);
  useEffect(() => openWhenDue(), [checkResult, isShown]);

  return openResult;
}
