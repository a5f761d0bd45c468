/*
 * Runs one practice from its first question to the hand-in. The query is turned into a `practice`,
 * which decides where the questions come from and how they are handed in, while `useTurner` holds
 * the position and `useAnswers` the card. Both feed `useQuestionList`, and the results go down to
 * `Answering` and to one of two bottom bars.
 */
import { useEffect, useState } from 'react';

import { open, useQuery } from '@/platform/navigation';
import { useObserved } from '@/platform/observed';
import { store } from '@/store';
import { testBankActions } from '@/store/testBank';

import { Answering } from './answering/Answering';
import { DailyBar } from './answering/DailyBar';
import { PracticeBar } from './answering/PracticeBar';
import { practiceOf } from './answering/practiceKinds';
import { useAnswers } from './answering/useAnswers';
import { useHandIn } from './answering/useHandIn';
import { useQuestionList } from './answering/useQuestionList';
import { useStoredPractice } from './answering/useStoredPractice';
import { useChapterDetails } from './questions/useChapterDetails';
import { useTurner } from './questions/useTurner';

/** Answers a chapter in the continuous mode, a daily, smart, team or mock test, or a wrong-question book. */
export default function AnswerPage() {
  const query = useQuery<'/pages/test-bank/answer'>();
  const { chapterId = '' } = query;
  const isDaily = query.isDaily === '1';
  // Kept in state, so the practice stays the one made from the first query and keeps its identity
  // between renders.
  const [practice] = useState(() => practiceOf(query));

  const [position, turner] = useTurner();
  const { visited } = useObserved(turner.place);
  const [card, answers] = useAnswers();
  const { questions, total: bookTotal } = useQuestionList(practice, position, card);
  const details = useChapterDetails(chapterId);
  const handIn = useHandIn(answers, practice);
  useStoredPractice(card, details);

  // Waits for the details and runs again when they are replaced; dispatching in an effect keeps
  // the store write out of rendering.
  useEffect(() => {
    if (details) store.dispatch(testBankActions.chooseInfoInSmartTest(details.directory));
  }, [details]);

  // A book's questions come from many chapters, and are numbered anew.
  const isBook = practice.source === 'book';
  // In a book, the question at place 0 gets number 1 whatever its own index is; elsewhere a
  // question keeps its index.
  const cells = questions.map(({ id, index }, at) => ({ id, index: isBook ? at + 1 : index }));
  const total = isBook ? bookTotal : (details?.test_count ?? 0);
  // The server's count does not know the card yet: 25 open questions with 2 on the card leave 23.
  // The floor of 0 covers a card that is larger than the count.
  const remaining = Math.max(0, (details?.leftover ?? 0) - Object.keys(card).length);

  const showRemaining = () => open('/pages/test-bank/remain', isDaily ? { isDaily: 1 } : undefined);

  return (
    <Answering
      title={`${cells[position]?.index ?? 0}/${total}`}
      remaining={details && questions.length > 0 ? { count: remaining, onPress: showRemaining } : undefined}
      exitQuestion={practice.exitQuestion}
      turner={turner}
      answers={answers}
      questions={questions}
    >
      {isDaily ? (
        <DailyBar questions={questions} position={position} card={card} turner={turner} onHandIn={handIn} />
      ) : (
        <PracticeBar
          question={questions[position]}
          chapterId={chapterId}
          card={card}
          listed={cells.filter(({ id }, at) => id in card || visited.has(at))}
          onJump={(testId) => turner.jumpTo(cells.findIndex(({ id }) => id === testId))}
          onHandIn={handIn}
        />
      )}
    </Answering>
  );
}
