import { toastSuccess } from '@/platform/dialogs';
import { open, usePage, useQuery } from '@/platform/navigation';

import { ChapterModes } from '../test-bank/chapters/ChapterModes';
import { useChapterModes } from '../test-bank/chapters/useChapterModes';
import { PracticeMode } from '../test-bank/questions/PracticeMode';

/** A chapter's practice modes. Unlike the tab's chapter page it clears only when asked to, and then keeps its counts. */
export default function ChapterPage() {
  const page = usePage();
  const { testId = '111' } = useQuery<'/pages/test-bank-new/chapter'>();
  const { detail, clear, isClearing } = useChapterModes(testId);
  const chapterId = detail?.id;

  const reset = (close: () => void) =>
    clear(undefined, (isCleared) => {
      if (isCleared && page.isOnTop()) toastSuccess('清除成功');
      close();
    });

  return (
    <ChapterModes
      hasClearBar
      tone="teal"
      detail={detail}
      onContinue={() => open('/pages/test-bank/answer', { chapterId })}
      onExam={() => open('/pages/test-bank/test-answer', { chapterId, mode: PracticeMode.TestMode })}
      onReset={reset}
      isClearing={isClearing}
    />
  );
}
