/*
 * Lets a member redo the wrongly answered questions of one chapter and mode. One request gives the
 * ids, the turner's position picks the id whose question is current, and the answers build up in a
 * card that the practice bar reads. The same answers object serves the question view and the
 * hand-in.
 */
import { readStatusCell } from '@/models/TestCell';
import { withLoading } from '@/platform/dialogs';
import { useQuery } from '@/platform/navigation';
import { Api } from '@/services/api';
import { useRows } from '@/utils/loading/useRows';

import { Answering } from './answering/Answering';
import { PracticeBar } from './answering/PracticeBar';
import { chapterHandIn } from './answering/practiceKinds';
import { useAnswers } from './answering/useAnswers';
import { useHandIn } from './answering/useHandIn';
import { useStoredPractice } from './answering/useStoredPractice';
import { useChapterDetails } from './questions/useChapterDetails';
import { useQuestions } from './questions/useQuestions';
import { useTurner } from './questions/useTurner';

/** Answers again the questions that went wrong in one chapter and mode. */
export default function WrongReformPage() {
  const { chapterId = '', mode = '' } = useQuery<'/pages/test-bank/wrong-reform'>();
  // Without a chapter id the loader returns undefined and no request is sent, so the page stays
  // without rows.
  const ids = useRows(
    () => (chapterId ? withLoading(Api.redoWrong({ chapterId, mode }), { text: '加载中...' }) : undefined),
    (row) => readStatusCell(row).id,
    { followsChanges: false },
  );

  const [position, turner] = useTurner();
  const { questions, current } = useQuestions(ids[position], { chapterId });
  const [card, answers] = useAnswers();
  const handIn = useHandIn(answers, chapterHandIn(chapterId, mode));
  useStoredPractice(card, useChapterDetails(chapterId));

  // With ten ids, position 2 reads "3/10". An id that has no card entry yet adds nothing to the
  // listed items, and a jump turns the bar's question id back into a position in ids.
  return (
    <Answering
      title={`${position + 1}/${ids.length}`}
      turner={turner}
      answers={answers}
      questions={ids.map((id) => questions.get(id))}
    >
      <PracticeBar
        question={current}
        chapterId={chapterId}
        card={card}
        listed={ids.flatMap((id) => card[id]?.testItem ?? [])}
        onJump={(testId) => turner.jumpTo(ids.indexOf(testId))}
        onHandIn={handIn}
      />
    </Answering>
  );
}
