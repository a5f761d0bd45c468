import { useRef } from 'react';

import type { Datum } from '@/models/Datum';
import { useEvent } from '@/platform/events';
import { open, useOpen } from '@/platform/navigation';

import { downloadLists, type LocalCopy, updateDownLoadMedical } from './downloadLists';

/** Returns the tap of a document's row, which passes the document's local copy on when there is one. */
export function useOpenDocument() {
  const copies = useRef<LocalCopy[]>([]);
  useOpen(async () => {
    copies.current = await downloadLists.documents.read();
  });
  useEvent(updateDownLoadMedical, (copy) => {
    copies.current = [copy, ...copies.current];
  });

  return ({ id }: Datum) => {
    const copy = copies.current.find((each) => each.id === id);
    open('/pages/clinic/medicalDetails', { id, ...(copy && { localItem: JSON.stringify(copy) }) });
  };
}
