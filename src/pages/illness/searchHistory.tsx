import { fields } from '@/base/fields';
import { Api } from '@/services/api';
import { Row } from '@/ui/Row';
import { useRows } from '@/utils/loading/useRows';

/** The first page of the member's past searches for diseases. */
export default function SearchHistoryPage() {
  const searches = useRows(
    () => Api.illnessHistoryList({ page: 1 }),
    (row) => fields(row).text('content'),
    { everyShow: true },
  );
  return searches.map((content, index) => <Row key={index} label={content} />);
}
