import { useRef, useState } from 'react';

import { documentPages, PagedDocuments } from '@/components/MedicalDataTabs/PagedDocuments';
import { usePagedListLoader } from '@/components/PagedList';
import { Datum } from '@/models/Datum';
import { usePostEvents } from '@/models/postEvents';
import { open } from '@/platform/navigation';
import { Api } from '@/services/api';
import { useTabScroll } from '@/ui/CollapsibleTabs';
import { useOpenDocument } from '@/utils/documents/useOpenDocument';
import { toggleAtOnce } from '@/utils/posts/toggleAtOnce';

import { BottomSheet } from '../parts/BottomSheet';
import { documentCollect } from '../parts/collectToggle';

export function MyDownloads() {
  const downloads = usePagedListLoader({ ...documentPages, requestMethod: Api.datumIndexDownload });
  return <PagedDocuments {...useTabScroll()} loader={downloads} onOpen={useOpenDocument()} />;
}

export function MyCollection() {
  const collection = usePagedListLoader({ ...documentPages, requestMethod: Api.myCollect });
  /** Where deleted rows stood, by their ids: one comes back if the server refuses. */
  const places = useRef(new Map<string, number>());

  function withChange(rows: readonly Datum[], changed: Datum) {
    const others = rows.filter(({ id }) => id !== changed.id);
    const place = rows.findIndex(({ id }) => id === changed.id);
    if (place >= 0) places.current.set(changed.id, place);
    if (!changed.isCollected) return others;
    const at = places.current.get(changed.id) ?? 0;
    return [...others.slice(0, at), changed, ...others.slice(at)];
  }
  usePostEvents(Datum, { changed: (changed) => collection.setData((rows) => withChange(rows, changed)) });
  const [chosen, setChosen] = useState<Datum>();
  const closeSheet = () => setChosen(undefined);

  function remove() {
    // A row of this list is collected, whatever its own flag says.
    if (chosen) void toggleAtOnce(chosen.with({ isCollected: true }), documentCollect);
    closeSheet();
  }

  return (
    <>
      <PagedDocuments
        {...useTabScroll()}
        loader={collection}
        onOpen={({ id }) => open('/pages/clinic/medicalDetails', { id })}
        onMore={setChosen}
      />
      <BottomSheet
        visible={!!chosen}
        options={[{ title: '删除', showLine: true, onPress: remove }]}
        onClose={closeSheet}
      />
    </>
  );
}
