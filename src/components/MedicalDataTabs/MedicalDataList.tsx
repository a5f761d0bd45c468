import { useState } from 'react';

import { fields } from '@/base/fields';
import { usePagedListLoader } from '@/components/PagedList';
import { px } from '@/platform/size';
import { Api } from '@/services/api';
import { attempt, rowsOf, succeeded } from '@/services/response';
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
  const [newestUploads] = useState(askForNewestUploads);
  const newest = isShowClass ? Api.newestDownload : newestUploads;
  const loader = usePagedListLoader({
    ...documentPages,
    requestMethod: index === 0 ? Api.datumSelectSearchList : newest,
    requestData: { cateId },
    handleData: readAndStore,
  });

  const hasOwnRows = loader.choice !== undefined;
  const storedRows = useAppSelector((state) => (hasOwnRows ? undefined : state.medical.medicalDataList));

  return (
    <PagedDocuments
      {...scroll}
      contentContainerStyle={{
        ...scroll.contentContainerStyle,
        paddingBottom: isShowClass ? px(ROOM_FOR_BUTTON) : 0,
      }}
      loader={{ ...loader, data: storedRows ?? loader.data }}
      onOpen={openDocument}
    />
  );
}

function readAndStore(data: unknown) {
  const rows = documentPages.handleData(data);
  if (rows.length === FULL_PAGE) store.dispatch(medicalActions.changeList(rows));
  return rows;
}

const idOf = (row: unknown) => fields(row).text('id');
const uploadedAt = (row: unknown) => Date.parse(fields(row).text('created_at').replace(' ', 'T')) || 0;

/**
 * Makes the operation of one list. Its first page goes by date and leaves out what the other tab began with when this
 * one was opened, unless that is everything. Further pages come as they are.
 */
function askForNewestUploads() {
  let leftOut: ReadonlySet<string> | undefined;

  return async (asked: { cateId?: string; page: number }) => {
    if (asked.page > 1) return Api.datumNewes(asked);
    const [response, beside] = await Promise.all([
      Api.datumNewes(asked),
      leftOut ? undefined : attempt(Api.datumSelectSearchList(asked)),
    ]);
    if (!succeeded(response)) return response;

    const byDate = [...rowsOf(response)].sort((one, other) => uploadedAt(other) - uploadedAt(one));
    const without = (ids: ReadonlySet<string>) => byDate.filter((row) => !ids.has(idOf(row)));
    if (!leftOut) {
      const shownBeside = new Set(rowsOf(beside).map(idOf));
      leftOut = without(shownBeside).length > 0 ? shownBeside : new Set();
    }
    return { ...response, data: { ...response.data, data: without(leftOut) } };
  };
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
