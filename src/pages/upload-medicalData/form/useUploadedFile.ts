import { useRef, useState } from 'react';

import { fields } from '@/base/fields';
import { createTurns } from '@/base/turns';
import type { Datum } from '@/models/Datum';
import { toast } from '@/platform/dialogs';
import { usePage } from '@/platform/navigation';
import { Api } from '@/services/api';
import { attempt, rowsOf } from '@/services/response';

import { type PickedDocument, usePickDocument } from '../../clinic/files/pickDocument';
import { useProgress } from '../../clinic/files/progress';

/** The file that the form names. That of an edited document lies on the server alone, and has no path. */
export type NamedFile = Pick<PickedDocument, 'filename' | 'ext' | 'size'> & { oriPath?: string };

/** The stored file that the document will point to. */
interface UploadedFile {
  url: string;
  type: string;
}

const fileOf = ({ title, ext, size }: Datum): NamedFile => ({ filename: title, ext, size });

/** The file that was picked last, or else that of the edited document, which is stored at `editedUrl`. */
export function useUploadedFile(edited: Datum | undefined, editedUrl: string | undefined) {
  const page = usePage();
  const progress = useProgress();
  const pickDocument = usePickDocument();
  const [takeTurn] = useState(createTurns);
  const [picked, setPicked] = useState<PickedDocument>();
  const [stored, setStored] = useState<UploadedFile>();
  /** The path of `stored`. A file whose upload has failed or stalled may be picked again. */
  const sentPath = useRef<string>(undefined);

  async function upload(next: PickedDocument) {
    const isNewest = takeTurn();
    setPicked(next);
    setStored(undefined);
    sentPath.current = undefined;
    progress.report(0);
    progress.show();

    const response = await attempt(
      Api.uploadMedicalData(
        next.oriPath,
        (event) => isNewest() && progress.report(Math.floor(event.progress)),
      ),
    );
    if (!isNewest() || !page.isOpen()) return;
    progress.hide();
    const from = fields(rowsOf(response)[0]);
    if (!from.text('url')) return toast('上传失败');
    sentPath.current = next.oriPath;
    setStored({ url: from.text('url'), type: from.text('type') });
  }

  async function pickAgain() {
    const next = await pickDocument();
    if (next && next.oriPath !== sentPath.current) await upload(next);
  }

  const editedFile = edited && editedUrl ? { url: editedUrl, type: edited.ext } : undefined;
  return {
    file: picked ?? (edited && fileOf(edited)),
    uploaded: picked ? stored : editedFile,
    progress,
    upload,
    pickAgain,
  };
}
