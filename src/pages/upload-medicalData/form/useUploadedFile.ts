import { useRef, useState } from 'react';

import { fields, isRecord } from '@/base/fields';
import { createTurns } from '@/base/turns';
import { Datum } from '@/models/Datum';
import { toast } from '@/platform/dialogs';
import { usePage } from '@/platform/navigation';
import { Api } from '@/services/api';
import { attempt, dataOf, fieldsOf, rowsOf } from '@/services/response';

import { type PickedDocument, usePickDocument } from '../../clinic/files/pickDocument';
import { useProgress } from '../../clinic/files/progress';

/** The file that the form names. That of an edited document lies on the server alone, and has no path. */
export type NamedFile = Pick<PickedDocument, 'filename' | 'ext' | 'size'> & { oriPath?: string };

/** The stored file that the document will point to. */
interface UploadedFile {
  url: string;
  type: string;
}

export function useUploadedFile() {
  const page = usePage();
  const progress = useProgress();
  const pickDocument = usePickDocument();
  const [takeTurn] = useState(createTurns);
  const [file, setFile] = useState<NamedFile>();
  const [uploaded, setUploaded] = useState<UploadedFile>();
  /** The path of `uploaded`. A file whose upload has failed or stalled may be picked again. */
  const sentPath = useRef<string>(undefined);

  async function upload(picked: PickedDocument) {
    const isNewest = takeTurn();
    setFile(picked);
    setUploaded(undefined);
    sentPath.current = undefined;
    progress.report(0);
    progress.show();

    const response = await attempt(
      Api.uploadMedicalData(
        picked.oriPath,
        (event) => isNewest() && progress.report(Math.floor(event.progress)),
      ),
    );
    if (!isNewest() || !page.isOpen()) return;
    progress.hide();
    const stored = fields(rowsOf(response)[0]);
    if (!stored.text('url')) return toast('上传失败');
    sentPath.current = picked.oriPath;
    setUploaded({ url: stored.text('url'), type: stored.text('type') });
  }

  async function pickAgain() {
    const picked = await pickDocument();
    if (picked && picked.oriPath !== sentPath.current) await upload(picked);
  }

  /** Takes the file of an earlier upload, and resolves with its document. */
  async function loadEdited(id: string) {
    const url = fieldsOf(await attempt(Api.datumDownLoadUrl({ datumId: id }))).text('download_url');
    const json = dataOf(await attempt(Api.datumDetails({ id })));
    if (!isRecord(json)) return undefined;
    const datum = Datum.parseJson(json);
    setFile({ filename: datum.title, ext: datum.ext, size: datum.size });
    if (url) setUploaded({ url, type: datum.ext });
    return datum;
  }

  return { file, uploaded, progress, upload, pickAgain, loadEdited };
}
