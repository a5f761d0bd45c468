import { back, pathBelow, replace, replaceTwo, useExitQuestion } from '@/platform/navigation';
import { Api } from '@/services/api';
import { downloadLists } from '@/utils/documents/downloadLists';
import { orWords, useSendForm } from '@/utils/forms/useSendForm';

type Form = NonNullable<Parameters<typeof Api.datumCreate>[0]> & { securityLevel: number; topicType: string };

const OUTCOME = '/pages/upload-medicalData/checkSuccess';

export const holdsAny = (entered: readonly unknown[]) =>
  entered.some((value) => value !== undefined && value !== '');

/**
 * Returns "确定发布", for a new document or the edit of `editId`. `form` is what goes to the server, or the words that
 * say what is missing; `entered` is the member's own part of it.
 */
export function usePublishDocument(editId: string, form: Form | string, entered: readonly unknown[]) {
  const [publish, , isPublished] = useSendForm({
    content: entered,
    overlay: '发布中...',
    refusalText: '上传失败',
    send() {
      if (typeof form === 'string') return form;
      return editId ? orWords(Api.datumUpdate({ id: editId, ...form }), '修改失败') : Api.datumCreate(form);
    },
    onAccepted() {
      // The file on the phone may no longer be the document's.
      if (editId) void downloadLists.documents.remove(editId);
    },
    leave() {
      if (editId || typeof form === 'string') return back();
      const { securityLevel, topicType } = form;
      // After "继续上传" the former document's outcome lies below, and "回到医学资料" is not to lead there.
      const show = pathBelow() === OUTCOME ? replaceTwo : replace;
      show(OUTCOME, { type: securityLevel, topicType });
    },
  });
  useExitQuestion(holdsAny(entered) && !isPublished);
  return publish;
}
