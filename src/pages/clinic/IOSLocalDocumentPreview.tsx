import { useQuery } from '@/platform/navigation';

import { FilePreview } from './files/FilePreview';

export default function LocalDocumentPage() {
  const { url = '' } = useQuery<'/pages/clinic/IOSLocalDocumentPreview'>();
  return <FilePreview title="浏览" url={url} />;
}
