import { RightComponent } from '@/components/BarButtons';
import { useCardGuide } from '@/components/CardGuide/useCardGuide';
import { documentPages, PagedDocuments } from '@/components/MedicalDataTabs/PagedDocuments';
import { NavigationBar } from '@/components/NavigationBar';
import { usePagedListLoader } from '@/components/PagedList';
import { TitledTabs } from '@/components/TabStrip/TitledTabs';
import type { Datum } from '@/models/Datum';
import { open, useQuery } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Api } from '@/services/api';
import { useTabScroll } from '@/ui/CollapsibleTabs';
import { RoundButton } from '@/ui/FloatingButton';

const TITLES = ['最新', '下载最多'];

/** The `type` of `Api.datumCircleList`. */
const Order = { newest: 1, mostDownloaded: 2 };

const useDocuments = (topicType: string, type: number) =>
  usePagedListLoader({
    ...documentPages,
    requestMethod: Api.datumCircleList,
    requestData: { topicType, type },
  });

/** The documents shared in one group. Reading and uploading are for certified members. */
export default function GroupDocumentsPage() {
  const { topicType = '' } = useQuery<'/pages/group/medicalData'>();
  const newest = useDocuments(topicType, Order.newest);
  const mostDownloaded = useDocuments(topicType, Order.mostDownloaded);

  const [checkCertified, cardGuide] = useCardGuide({ guide: 'modal' });

  const search = () => open('/pages/search/search-circle-data', { id: topicType });
  const read = ({ id }: Datum) => checkCertified() && open('/pages/clinic/medicalDetails', { id });
  const upload = () => checkCertified() && open('/pages/upload-medicalData/upload', { topicType });

  return (
    <>
      <NavigationBar title="组内资料" customRightComponent={<RightComponent searchPress={search} />} />
      <TitledTabs
        titles={TITLES}
        strip={{ scroll: true }}
        renderPage={(tab) => <Documents loader={tab === 0 ? newest : mostDownloaded} onOpen={read} />}
      />
      <RoundButton
        label="上传资料"
        icon="upload-simple-bold"
        size={56}
        place={{ bottom: 60, right: 9 }}
        onPress={upload}
      />
      {cardGuide}
    </>
  );
}

interface DocumentsProps {
  loader: ReturnType<typeof useDocuments>;
  onOpen: (document: Datum) => void;
}

function Documents(props: DocumentsProps) {
  return <PagedDocuments {...useTabScroll()} {...props} contentContainerStyle={styles.content} />;
}

const styles = createStyles({
  // The upload button never hides the last row.
  content: { paddingBottom: 80 },
});
