/*
 * Feeds the shared list from a local function instead of the backend, with labels built from a row
 * count in the address.
 */
import { PagedList, usePagedListLoader } from '@/components/PagedList';
import { type PageAddress, useQuery } from '@/platform/navigation';
import { Row } from '@/ui/Row';

/** The shared list, with `count` rows in its first page. */
export default function RowsPage() {
  const count = Number(useQuery<PageAddress>().count);
  const rows = usePagedListLoader({
    // The answer carries a number in place of rows: a count of 3 becomes 第1条 to 第3条, and page 2
    // holds 0.
    requestMethod: async ({ page }) => ({
      statusCode: 200,
      header: {},
      data: { code: 200, message: '', data: page === 1 ? count : 0 },
    }),
    handleData: (length) => Array.from({ length: Number(length) }, (_, index) => `第${index + 1}条`),
  });
  return <PagedList loader={rows} renderItem={(title) => <Row label={title} />} />;
}
