import { fields, type Fields } from '@/base/fields';
import { notice, toast, toastSuccess, withLoading } from '@/platform/dialogs';
import { usePage } from '@/platform/navigation';
import { useSubmitOnce } from '@/platform/useSubmitOnce';
import { Api } from '@/services/api';
import { attempt, succeeded } from '@/services/response';
import { useLoaded } from '@/utils/loading/useLoaded';

import type { PracticeMode } from '../questions/PracticeMode';

export type ModeDetail = ReturnType<typeof readMode>;

const readMode = (from: Fields) => ({
  mode: from.count('mode', -1),
  name: from.text('name'),
  tag: from.text('tag'),
  total: from.count('total'),
  answer_count: from.count('answer_count'),
  wrong_count: from.count('wrong_count'),
  /** Questions not answered yet. */
  leftover: from.count('leftover'),
  last_correct_count: from.count('last_correct_count'),
  /** As the server words it: "83%". */
  last_correct_rate: from.text('last_correct_rate'),
});

export type ChapterDetail = ReturnType<typeof readDetail>;

function readDetail(json: unknown) {
  const from = fields(json);
  return {
    id: from.at('chapter').text('id'),
    name: from.at('chapter').text('name'),
    modes: from.each('modes', readMode),
  };
}

/** A chapter's progress in each mode, loaded at every show, and the way to clear it. */
export function useChapterModes(chapter_id: string) {
  const page = usePage();
  const { value: detail, reload } = useLoaded(
    () => {
      const request = Api.testUnit_details_list({ chapter_id });
      // The overlay would take the place of a toast.
      return notice.get() ? request : withLoading(request, { text: '加载中...' });
    },
    readDetail,
    { everyShow: true },
  );

  /** Without `mode` the server clears all. `then` hears whether it did. */
  const [clear, isClearing] = useSubmitOnce(
    async (mode: PracticeMode[] | undefined, then: (isCleared: boolean) => unknown) => {
      const isCleared = succeeded(await attempt(Api.clearWrong({ chapterId: detail?.id, mode })));
      if (!isCleared && page.isOnTop()) toast('清除失败,请稍后重试');
      then(isCleared);
    },
  );

  /** "确定重来": clears, says so, and shows the new counts. */
  const reset = (mode: PracticeMode[] | undefined, close: () => void) =>
    clear(mode, (isCleared) => {
      close();
      if (!isCleared || !page.isOnTop()) return;
      toastSuccess('清除成功');
      void reload();
    });

  return { detail, clear, reset, isClearing };
}
