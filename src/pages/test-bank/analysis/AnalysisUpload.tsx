import { PostType } from '@/models/PostType';
import { toast } from '@/platform/dialogs';
import { Api } from '@/services/api';
import { SENT_ONCE, useSendForm } from '@/utils/forms/useSendForm';

import { UploadAnalysisInput } from './UploadAnalysisInput';

/** Sends a member's own analysis for review. After a failure the sheet stays, with its text. No page opens it yet. */
export function AnalysisUpload({ testId, onClose }: { testId: string; onClose: () => void }) {
  const [upload] = useSendForm({
    content: SENT_ONCE,
    overlay: '上传中',
    send: (content: string) => Api.createPost({ content, type: PostType.testAnalysis, testId }),
    leave() {
      toast('解析上传成功，请等待审核', { duration: 3000 });
      onClose();
    },
  });

  return <UploadAnalysisInput onSubmit={upload} onClose={onClose} />;
}
