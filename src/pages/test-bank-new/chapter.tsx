import { open, useQuery } from '@/platform/navigation';

import { ChapterModes } from '../test-bank/chapters/ChapterModes';
import { useChapterModes } from '../test-bank/chapters/useChapterModes';
import { PracticeMode } from '../test-bank/questions/PracticeMode';

/** A chapter's practice modes. Unlike the tab's chapter page it clears only when asked to. */
export default function ChapterPage() {
  const { testId = '111' } = useQuery<'/pages/test-bank-new/chapter'>();
  const { detail, reset, isClearing } = useChapterModes(testId);
  const chapterId = detail?.id;

  return (
    <ChapterModes
      hasClearBar
      tone="teal"
      detail={detail}
      onContinue={() => open('/pages/test-bank/answer', { chapterId })}
      onExam={() => open('/pages/test-bank/test-answer', { chapterId, mode: PracticeMode.TestMode })}
      onReset={(close) => reset(undefined, close)}
      isClearing={isClearing}
    />
  );
}
