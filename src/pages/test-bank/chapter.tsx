import { confirm } from '@/platform/dialogs';
import { open, usePage, useQuery } from '@/platform/navigation';

import { ChapterModes } from './chapters/ChapterModes';
import { correctedCount } from './chapters/questionCount';
import { type ModeDetail, useChapterModes } from './chapters/useChapterModes';
import { PracticeMode } from './questions/PracticeMode';

const { ContinuousMode, SingleMode, TestMode, AnalysisMode } = PracticeMode;

/** A chapter's four practice modes. */
export default function ChapterPage() {
  const page = usePage();
  const { testId = '111', topicType = '' } = useQuery<'/pages/test-bank/chapter'>();
  const { detail, clear, reset, isClearing } = useChapterModes(testId);
  const chapterId = detail?.id ?? '';
  const total = correctedCount(chapterId);

  const clearThen = (mode: PracticeMode, goOn: () => void) =>
    clear([mode], (isCleared) => isCleared && page.isOnTop() && goOn());

  const openAnswer = () => open('/pages/test-bank/answer', { chapterId, mode: ContinuousMode, topicType });
  const openExam = () => open('/pages/test-bank/test-answer', { chapterId, mode: TestMode });

  async function practise({ leftover, answer_count }: ModeDetail) {
    if (leftover !== 0 && answer_count !== total) return openAnswer();
    const dialog = { title: '提示', content: '题目已全部做完，是否清空重做？', confirmText: '清空' };
    if (await confirm(dialog)) await clearThen(ContinuousMode, openAnswer);
  }

  return (
    <ChapterModes
      tone="blue"
      detail={
        detail && { ...detail, modes: detail.modes.map((one) => ({ ...one, total: total ?? one.total })) }
      }
      onContinue={practise}
      onExam={() => clearThen(TestMode, openExam)}
      onReset={(close) => reset([ContinuousMode, TestMode, SingleMode, AnalysisMode], close)}
      isClearing={isClearing}
    />
  );
}
