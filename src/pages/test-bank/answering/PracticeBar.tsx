/*
 * Gives access to the hand-in sheet and to the tools for the question in view. The title of the
 * wide button counts the card's entries, and a tap on it opens `SubmitModal`, which reports a jump
 * or a hand-in back to the page.
 */
import { useState } from 'react';

import type { TestItem } from '@/models/TestItem';
import { BottomBar } from '@/ui/BottomBar';

import { AnalysisTool, AskTool, CollectTool, ShareTool, WideButton } from '../questions/tools';
import { SubmitModal } from './SubmitModal';
import type { AnswerCard } from './useAnswers';

interface PracticeBarProps {
  /** The question in view. The bar is hidden while it is not loaded. */
  question: TestItem | undefined;
  chapterId: string;
  /** An exam shows no analyses. */
  isExam?: boolean;
  card: AnswerCard;
  /** The questions that the hand-in sheet lists. */
  listed: readonly Pick<TestItem, 'id' | 'index'>[];
  onJump: (testId: string) => void;
  onHandIn: () => void;
}

export function PracticeBar({
  question,
  chapterId,
  isExam,
  card,
  listed,
  onJump,
  onHandIn,
}: PracticeBarProps) {
  // The sheet is rendered apart from the bar, so it stays open even if `question` becomes
  // undefined meanwhile. Its cells are marked as not right because nothing has been judged yet;
  // only `isAnswer`, read from the card, tells them apart.
  const [showsCard, setShowsCard] = useState(false);
  const count = Object.keys(card).length;

  return (
    <>
      {question && (
        <BottomBar>
          <WideButton title={`交卷（${count}）题`} onPress={() => setShowsCard(true)} />
          {!isExam && <AnalysisTool question={question} />}
          <CollectTool question={question} />
          <AskTool question={question} chapterId={chapterId} />
          <ShareTool question={question} />
        </BottomBar>
      )}
      {showsCard && (
        <SubmitModal
          testList={listed.map(({ id, index }) => ({ id, index, isAnswer: id in card, isRight: false }))}
          count={count}
          onSubmit={onHandIn}
          onClickTest={({ id }) => onJump(id)}
          onClose={() => setShowsCard(false)}
        />
      )}
    </>
  );
}
