import { useRef, useState } from 'react';

import type { Media } from '@/models/Media';
import { withLoading } from '@/platform/dialogs';
import { back, type Page, restart, usePage, useShow } from '@/platform/navigation';
import { useSubmitOnce } from '@/platform/useSubmitOnce';
import { Api } from '@/services/api';
import { attempt, succeeded } from '@/services/response';
import { pickPhotos } from '@/utils/media/photoAccess';

import { openOperatorContact } from './operatorContact';

const WAITING_PAGE_AFTER_MS = 2000;

/** A title certificate, or a work badge or letter of appointment. */
export type CertificateKind = 'title' | 'badge';

export type Certificate = ReturnType<typeof useCertificate>;

async function showWaitingPageLater(page: Page) {
  if (await page.isOnTopAfter(WAITING_PAGE_AFTER_MS)) restart('/pages/recruit/auth-tips');
}

/** The last step's photo, from picking it to the way out. The page holds it, so that it survives a step back. */
export function useCertificate() {
  const page = usePage();
  const [kind, setKind] = useState<CertificateKind>('title');
  const [photo, setPhoto] = useState<Media>();
  const kindSwitches = useRef(0);
  const isAccepted = useRef(false);

  function switchKind() {
    kindSwitches.current += 1;
    setKind(kind === 'title' ? 'badge' : 'title');
    setPhoto(undefined);
  }

  /** Of several photos, the one whose upload ends last counts. */
  async function pick() {
    const switchesAtPick = kindSwitches.current;
    const isForCurrentKind = () => kindSwitches.current === switchesAtPick;
    const paths = await pickPhotos();
    if (paths.length === 0 || !isForCurrentKind() || !page.isOpen()) return;

    const uploads = paths.map(async (path) => {
      const uploaded = await attempt(Api.uploadOneImage(path));
      if (uploaded?.id && isForCurrentKind()) setPhoto(uploaded);
    });
    await withLoading(Promise.all(uploads), { text: '图片上传中', mask: true });
  }

  async function send({ id }: Media) {
    if (!succeeded(await Api.addCertify({ certifies_id: [id] }))) return;
    isAccepted.current = true;
    void showWaitingPageLater(page);
    await openOperatorContact(page);
  }

  const [submit] = useSubmitOnce(async () => {
    if (photo && !isAccepted.current) await withLoading(send(photo), { text: '', mask: true });
  });

  useShow(() => isAccepted.current && back());

  return { kind, photo, switchKind, pick, submit };
}
