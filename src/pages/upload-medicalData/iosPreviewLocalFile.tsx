import { useQuery } from '@/platform/navigation';

import { FilePreview } from '../clinic/files/FilePreview';

export default function UploadPreviewPage() {
  const { url = '' } = useQuery<'/pages/upload-medicalData/iosPreviewLocalFile'>();
  return <FilePreview title="预览" url={url} />;
}
