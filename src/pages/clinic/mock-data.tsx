import { documentPages, PagedDocuments } from '@/components/MedicalDataTabs/PagedDocuments';
import { NavigationBar } from '@/components/NavigationBar';
import { usePagedListLoader } from '@/components/PagedList';
import { useQuery } from '@/platform/navigation';
import { Api } from '@/services/api';
import { useOpenDocument } from '@/utils/documents/useOpenDocument';

import { useLibraryGate } from './parts/useLibraryGate';

/** The documents of one recommended topic. */
export default function DocumentTopicPage() {
  const { type, title } = useQuery<'/pages/clinic/mock-data'>();
  const [checkCertified, guide] = useLibraryGate();
  const openDocument = useOpenDocument();
  const documents = usePagedListLoader({
    ...documentPages,
    requestMethod: Api.datumSelectSearchList,
    requestData: { cateId: type || '1' },
  });

  return (
    <>
      <NavigationBar title={title || '资料'} />
      <PagedDocuments loader={documents} onOpen={(document) => checkCertified() && openDocument(document)} />
      {guide}
    </>
  );
}
