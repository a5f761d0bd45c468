import { useRef } from 'react';

import { toast, withLoading } from '@/platform/dialogs';
import { back, replace, usePage } from '@/platform/navigation';
import { useSubmitOnce } from '@/platform/useSubmitOnce';
import { Api } from '@/services/api';
import { accepted, attempt, succeeded } from '@/services/response';
import { downloadLists } from '@/utils/documents/downloadLists';

import { updateDownLoadMedicalData } from '../../clinic/mine/uploadEdited';

type Form = NonNullable<Parameters<typeof Api.datumCreate>[0]> & { securityLevel: number; topicType: string };

const PUBLISHING = { text: '发布中...' };

/** Each resolves with the move that leaves the form, or with `undefined` after a failure. */
async function create(form: Form) {
  const response = await withLoading(attempt(Api.datumCreate(form)), PUBLISHING);
  if (!accepted(response, '上传失败')) return undefined;
  return () =>
    replace('/pages/upload-medicalData/checkSuccess', {
      type: form.securityLevel,
      topicType: form.topicType,
    });
}

async function update(id: string, form: Form) {
  const response = await withLoading(attempt(Api.datumUpdate({ id, ...form })), PUBLISHING);
  if (!succeeded(response)) return void toast('修改失败');
  updateDownLoadMedicalData.tell({ isRefresh: 1 });
  // The file on the phone may no longer be the document's.
  void downloadLists.documents.remove(id);
  return () => back();
}

/** Returns "确定发布". A form that was accepted while another page covered it only leaves at the next tap. */
export function usePublishDocument(editId: string) {
  const page = usePage();
  const leave = useRef<() => void>(undefined);

  const [publish] = useSubmitOnce(async (form: Form) => {
    if (!leave.current) leave.current = await (editId ? update(editId, form) : create(form));
    if (page.isOnTop()) leave.current?.();
  });
  return publish;
}
