import { SourceItem } from '@/components/DocumentList';
import { PagedList, type PagedListProps } from '@/components/PagedList';
import { Datum } from '@/models/Datum';
import { rowsAs } from '@/services/response';

/** What the loader of every list of documents takes beside its operation. */
export const documentPages = { handleData: rowsAs(Datum.parseJson) };

interface PagedDocumentsProps extends Omit<PagedListProps<Datum>, 'renderItem'> {
  onOpen: (document: Datum) => void;
  /** Gives each row a dots button. */
  onMore?: (document: Datum) => void;
}

/** The rows of a loader of documents. No list of the library can be pulled down. */
export function PagedDocuments({ onOpen, onMore, ...list }: PagedDocumentsProps) {
  return (
    <PagedList
      {...list}
      pullDown={false}
      renderItem={(item) => (
        <SourceItem item={item} onPress={onOpen} showMore={!!onMore} handleMore={onMore} />
      )}
    />
  );
}
