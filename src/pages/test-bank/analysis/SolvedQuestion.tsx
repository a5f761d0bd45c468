import { memo } from 'react';

import type { TestItem } from '@/models/TestItem';

import { TestView } from '../TestView';
import { AnalyzeView } from './AnalyzeView';
import { TestQAList } from './TestQAList';

interface SolvedQuestionProps {
  testId: string;
  /** Nothing is rendered until it is there. */
  question: TestItem | undefined;
  nextQuestion?: () => void;
}

/** A question with its marks, its analysis and the community's questions, scrolling as one. */
export const SolvedQuestion = memo(function SolvedQuestion({
  testId,
  question,
  nextQuestion,
}: SolvedQuestionProps) {
  const header = question && (
    <>
      <TestView mode="analyze" testItem={question} />
      <AnalyzeView mode="normal" analyzeObj={question.analyze} nextQuestion={nextQuestion} />
    </>
  );
  return <TestQAList testId={testId} isWaiting={!question} header={header} />;
});
