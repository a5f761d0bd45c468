import { PostType } from '@/models/PostType';
import { toast, withLoading } from '@/platform/dialogs';
import { useSubmitOnce } from '@/platform/useSubmitOnce';
import { Api } from '@/services/api';
import { succeeded } from '@/services/response';

import { UploadAnalysisInput } from './UploadAnalysisInput';

/** Sends a member's own analysis for review. After a failure the sheet stays, with its text. No page opens it yet. */
export function AnalysisUpload({ testId, onClose }: { testId: string; onClose: () => void }) {
  const [upload] = useSubmitOnce(async (content: string) => {
    const request = Api.createPost({ content, type: PostType.testAnalysis, testId });
    if (!succeeded(await withLoading(request, { text: '上传中' }))) return;
    toast('解析上传成功，请等待审核', { duration: 3000 });
    onClose();
  });

  return <UploadAnalysisInput onSubmit={upload} onClose={onClose} />;
}
