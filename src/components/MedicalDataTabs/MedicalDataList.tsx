import { useEffect, useLayoutEffect } from 'react';

import { type PagedListLoader, usePagedListLoader } from '@/components/PagedList';
import type { Datum } from '@/models/Datum';
import { px } from '@/platform/size';
import { Api } from '@/services/api';
import { dataOf, hearResponse } from '@/services/response';
import { store, useAppSelector } from '@/store';
import { medicalActions } from '@/store/medical';
import { useTabScroll } from '@/ui/CollapsibleTabs';
import { useOpenDocument } from '@/utils/documents/useOpenDocument';

import { documentPages, PagedDocuments } from './PagedDocuments';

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
  const storedRows = useAppSelector((state) => (hasOwnRows ? undefined : state.medical.medicalDataList));
  useNewestUploads(loader, cateId, hasOwnRows && index === 1 && !isShowClass);

  return (
    <PagedDocuments
      {...scroll}
      contentContainerStyle={{
        ...scroll.contentContainerStyle,
        paddingBottom: isShowClass ? px(ROOM_FOR_BUTTON) : 0,
      }}
      loader={storedRows ? { ...loader, data: storedRows } : loader}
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

/** Once the first page is there, orders it newest first and takes out what the other tab's first page shows. */
function useNewestUploads(
  { data, setData, getData }: PagedListLoader<Datum>,
  cateId: string | undefined,
  isDue: boolean,
) {
  useLayoutEffect(() => {
    if (!isDue) return undefined;
    setData((rows) => [...rows].sort((one, other) => createdAt(other) - createdAt(one)));
    return hearResponse(Api.datumSelectSearchList({ cateId, page: 1 }), (response) => {
      const shownBeside = new Set(documentPages.handleData(dataOf(response)).map(({ id }) => id));
      setData((rows) => rows.filter(({ id }) => !shownBeside.has(id)));
    });
  }, [isDue, cateId, setData]);

  // A list without rows never reports its end, and would stay blank.
  const isEmptied = isDue && data.length === 0;
  useEffect(() => {
    if (isEmptied) getData('more');
  }, [isEmptied, getData]);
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
