import { useEffect } from 'react';

import { type PagedListLoader, usePagedListLoader } from '@/components/PagedList';
import type { Datum } from '@/models/Datum';
import { px } from '@/platform/size';
import { Api } from '@/services/api';
import { store, useAppSelector } from '@/store';
import { medicalActions } from '@/store/medical';
import { useTabScroll } from '@/ui/CollapsibleTabs';
import { useOpenDocument } from '@/utils/documents/useOpenDocument';
import { useLoaded } from '@/utils/loading/useLoaded';

import { documentPages, PagedDocuments } from './PagedDocuments';

const NONE: readonly string[] = [];
const FULL_PAGE = 50;
/** The upload button never hides the last row. */
const ROOM_FOR_BUTTON = 110;

interface MedicalDataListProps {
  cateId: string | undefined;
  /** Its tab. */
  index: number;
  isShowClass: boolean;
}

/** One tab of the library. Until its first page comes it shows the full page that any tab has received last. */
export function MedicalDataList({ cateId, index, isShowClass }: MedicalDataListProps) {
  const scroll = useTabScroll();
  const openDocument = useOpenDocument();
  const newest = isShowClass ? Api.newestDownload : Api.datumNewes;
  const loader = usePagedListLoader({
    ...documentPages,
    requestMethod: index === 0 ? Api.datumSelectSearchList : newest,
    requestData: { cateId },
    handleData: readAndStore,
  });

  const hasOwnRows = loader.choice !== undefined;
  const uploads = useNewestUploads(loader, cateId, hasOwnRows && index === 1 && !isShowClass);
  const storedRows = useAppSelector((state) => (hasOwnRows ? undefined : state.medical.medicalDataList));

  return (
    <PagedDocuments
      {...scroll}
      contentContainerStyle={{
        ...scroll.contentContainerStyle,
        paddingBottom: isShowClass ? px(ROOM_FOR_BUTTON) : 0,
      }}
      loader={{ ...loader, data: storedRows ?? uploads }}
      onOpen={openDocument}
    />
  );
}

function readAndStore(data: unknown) {
  const rows = documentPages.handleData(data);
  if (rows.length === FULL_PAGE) store.dispatch(medicalActions.changeList(rows));
  return rows;
}

const createdAt = ({ createdDate }: Datum) => Date.parse(createdDate.replace(' ', 'T')) || 0;

/** The rows of the tab; those of the newest uploads by their date, without what the other tab's first page shows. */
function useNewestUploads(
  { data, getData }: PagedListLoader<Datum>,
  cateId: string | undefined,
  areWanted: boolean,
) {
  const { value: shownBeside = NONE } = useLoaded(
    () => (areWanted ? Api.datumSelectSearchList({ cateId, page: 1 }) : undefined),
    (first) => documentPages.handleData(first).map(({ id }) => id),
    { key: areWanted ? cateId : undefined },
  );
  const uploads = [...data]
    .sort((one, other) => createdAt(other) - createdAt(one))
    .filter(({ id }) => !shownBeside.includes(id));

  // A list without rows never reports its end, and would stay blank.
  const isEmptied = areWanted && uploads.length === 0;
  useEffect(() => {
    if (isEmptied) getData('more');
  }, [isEmptied, data, getData]);

  return areWanted ? uploads : data;
}

export function SearchedDocuments({ text }: { text: string }) {
  const openDocument = useOpenDocument();
  const loader = usePagedListLoader({
    ...documentPages,
    requestMethod: ({ page }) =>
      text ? Api.datumSearch({ name: text, page }) : Api.datumSelectSearchList({ page }),
  });
  return <PagedDocuments loader={loader} onOpen={openDocument} />;
}
