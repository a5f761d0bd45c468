import { documentPages, PagedDocuments } from '@/components/MedicalDataTabs/PagedDocuments';
import { usePagedListLoader } from '@/components/PagedList';
import type { Datum } from '@/models/Datum';
import { open, useQuery } from '@/platform/navigation';
import { Api } from '@/services/api';

import { ResultPage } from './box/ResultPage';
import { singleSearchList } from './results/singleSearchList';

/** Searches the documents of one group. */
export default function SearchCircleDataPage() {
  const { id = '' } = useQuery<'/pages/search/search-circle-data'>();
  return (
    <ResultPage
      startsEditing
      placeholder="搜组内资料"
      renderResults={(text) => <GroupDatumSearchList searchContent={text} circleId={id} />}
    />
  );
}

const openDocument = ({ id }: Datum) => open('/pages/clinic/medicalDetails', { id });

function GroupDatumSearchList({ searchContent, circleId }: { searchContent: string; circleId: string }) {
  const documents = usePagedListLoader({
    ...documentPages,
    requestMethod: Api.datumSearch,
    requestData: { name: searchContent, check_info_id: circleId },
  });
  return <PagedDocuments {...singleSearchList(searchContent)} loader={documents} onOpen={openDocument} />;
}
