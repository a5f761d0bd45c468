import { useRef, useState } from 'react';

import { isWebAddress } from '@/base/webAddress';
import type { Datum } from '@/models/Datum';
import { User } from '@/models/User';
import { toast } from '@/platform/dialogs';
import { openExternal } from '@/platform/linking';
import { usePage } from '@/platform/navigation';
import { useWhen } from '@/platform/useWhen';
import { Api } from '@/services/api';
import { noteChange } from '@/services/changes';
import { accepted, type ApiResponse, attempt, fieldsOf } from '@/services/response';
import { downloadLists, updateDownLoadMedical } from '@/utils/documents/downloadLists';

import { useDownload } from '../files/useDownload';

/** Empty when the response holds an order in its place, or is a refusal. */
export const addressIn = (response: ApiResponse | undefined) => fieldsOf(response).text('download_url');

/** Like `addressIn`, but tells the member why there is none. */
export function neededAddressIn(response: ApiResponse | undefined) {
  const address = addressIn(response);
  if (!address && accepted(response)) toast('本文档需要付费');
  return address;
}

export type AskAddress = () => Promise<ApiResponse | undefined>;

/** The file of a document of the library. The server gives its address only to a member who may have it. */
export function useDocumentFile(id: string, datum: Datum | undefined) {
  const page = usePage();
  const file = useDownload({ list: downloadLists.documents, id, onIos: 'shownInPage' });
  const [hasAddress, setHasAddress] = useState(false);
  const hasBegunDownload = useRef(false);
  const isOwn = !!datum?.user && datum.user.id === User.currentUser?.id;

  const serversCopy = datum && isWebAddress(datum.downloadUrl) ? datum.downloadUrl : '';
  // Neither the phone nor the server has a file to show, so it can be downloaded again.
  useWhen(!!datum && file.copy?.tempFilePath === '' && !serversCopy, file.forget);

  async function requestAddress() {
    const response = await attempt(Api.datumDownLoadUrl({ datumId: id }));
    if (addressIn(response)) {
      setHasAddress(true);
      // The server lists it among the member's downloads.
      noteChange(page.key);
    }
    return response;
  }

  async function download() {
    if (!datum || !page.isOpen()) return;
    hasBegunDownload.current = true;
    const copy = await file.download(datum, async () => {
      // The server is asked twice for every download, and only the second address is used.
      void requestAddress();
      return neededAddressIn(await requestAddress()) || undefined;
    });
    if (copy) updateDownLoadMedical.tell(copy);
  }

  /** The first address of the member's own document also downloads it, unless it is on the phone. */
  const askAddress: AskAddress = async () => {
    const response = await requestAddress();
    if (addressIn(response) && isOwn && !file.copy && !hasBegunDownload.current) void download();
    return response;
  };

  function openInBrowser() {
    if (serversCopy) void openExternal(serversCopy);
  }

  return { ...file, isOwn, hasAddress, askAddress, download, openInBrowser };
}
