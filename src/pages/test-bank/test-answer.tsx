/*
 * Keeps an exam together from its start to the hand-in. The status list sets the order, the
 * turner's position in that order names the question to load, and the answers collect in card,
 * from which the remaining count and the hand-in are fed. A question can also be chosen elsewhere
 * by its id, and the page then translates the id into a position for the turner.
 */
import { useRef } from 'react';

import { readStatusCell } from '@/models/TestCell';
import { withLoading } from '@/platform/dialogs';
import { useEvent } from '@/platform/events';
import { open, useOpen, usePage, useQuery, useShow } from '@/platform/navigation';
import { Api } from '@/services/api';
import { attempt } from '@/services/response';
import { useRows } from '@/utils/loading/useRows';

import { Answering, NOT_HANDED_IN } from './answering/Answering';
import { PracticeBar } from './answering/PracticeBar';
import { chapterHandIn } from './answering/practiceKinds';
import { useAnswers } from './answering/useAnswers';
import { useHandIn } from './answering/useHandIn';
import { useStoredPractice } from './answering/useStoredPractice';
import { testAnswerChoose } from './grid/testAnswerChoose';
import { useChapterDetails } from './questions/useChapterDetails';
import { useQuestions } from './questions/useQuestions';
import { useTurner } from './questions/useTurner';

/** A chapter as an exam: no analyses, each question loaded when it is reached, one hand-in at the end. */
export default function TestAnswerPage() {
  const { chapterId = '', mode = '' } = useQuery<'/pages/test-bank/test-answer'>();
  // Reports the start of the exam to the server. Without a chapterId neither this request nor the
  // one for the status list is sent.
  useOpen(() => chapterId && attempt(Api.testBeginTime({ chapter_id: chapterId, mode })));
  const order = useRows(
    () =>
      chapterId
        ? withLoading(Api.chapterTestStatusList({ chapterId, mode }), { text: '加载中...' })
        : undefined,
    readStatusCell,
    { followsChanges: false },
  );
  const details = useChapterDetails(chapterId);

  const [position, turner] = useTurner();
  // While the order is still empty the id is undefined, so there is no question to load yet.
  const { questions, current } = useQuestions(order[position]?.id, { chapterId, hide: true });
  const [card, answers] = useAnswers();
  const handIn = useHandIn(answers, chapterHandIn(chapterId, mode, { mode }));
  useStoredPractice(card, details);

  const positionOf = (testId: string) => order.findIndex(({ id }) => id === testId);
  useChosenQuestion((testId) => turner.slideTo(positionOf(testId)));

  // With 50 questions and 48 entries in card, 2 remain. The lower bound keeps the number from
  // going below zero when card holds more entries than test_count. Until the details have loaded,
  // no count is passed at all.
  const remaining = details && {
    count: Math.max(0, details.test_count - Object.keys(card).length),
    onPress: () => open('/pages/test-bank/remain', { isTest: 1, mode }),
  };

  // The questions follow the full order, with undefined for those not loaded yet, so each keeps
  // its place from the start. The bar's list holds only questions that are loaded and also have an
  // entry in card.
  return (
    <Answering
      title={`${order[position]?.index ?? 0}/${order.length}`}
      remaining={remaining}
      exitQuestion={NOT_HANDED_IN}
      turner={turner}
      answers={answers}
      questions={order.map(({ id }) => questions.get(id))}
    >
      <PracticeBar
        isExam
        question={current}
        chapterId={chapterId}
        card={card}
        listed={[...questions.values()].filter(({ id }) => id in card)}
        onJump={(testId) => turner.jumpTo(positionOf(testId))}
        onHandIn={handIn}
      />
    </Answering>
  );
}

/** Turns to the chosen question once this page is back in front: a phone does not slide a covered pager. */
function useChosenQuestion(turnTo: (testId: string) => void) {
  const page = usePage();
  // Holds one id at most: a second choice made while the page is covered replaces the first. A ref
  // is enough, as nothing on the screen depends on it.
  const waiting = useRef<string>(undefined);
  useEvent(testAnswerChoose, (testId) => {
    if (page.isOnTop()) turnTo(testId);
    else waiting.current = testId;
  });
  // The id is dropped after the turn, or each later return to the page would turn to the same
  // question again.
  useShow(() => {
    if (waiting.current) turnTo(waiting.current);
    waiting.current = undefined;
  });
}
