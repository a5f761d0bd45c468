import { useRef, useState } from 'react';

import type { Media } from '@/models/Media';
import { toast, withLoading } from '@/platform/dialogs';
import { back, restart, usePage } from '@/platform/navigation';
import { useLoadingOverlay } from '@/platform/useLoadingOverlay';
import { Api } from '@/services/api';
import { attempt } from '@/services/response';
import { NOT_SENT, useSendForm } from '@/utils/forms/useSendForm';
import { pickPhotos } from '@/utils/media/photoAccess';

import { openOperatorContact } from './operatorContact';

const WAITING_PAGE_AFTER_MS = 2000;

/** A title certificate, or a work badge or letter of appointment. */
export type CertificateKind = 'title' | 'badge';

export type Certificate = ReturnType<typeof useCertificate>;

/** The last step's photo, from picking it to the way out. The page holds it, so that it survives a step back. */
export function useCertificate() {
  const page = usePage();
  const [kind, setKind] = useState<CertificateKind>('title');
  const [photo, setPhoto] = useState<Media>();
  const kindSwitches = useRef(0);
  /** Meanwhile the former photo must not be sent, also after a return from a page above. */
  const [isUploading, setUploading] = useState(false);
  useLoadingOverlay(isUploading, '图片上传中', { mask: true });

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
      return !!uploaded?.id;
    });
    setUploading(true);
    const haveCome = await Promise.all(uploads).finally(() => setUploading(false));
    if (!haveCome.includes(true)) toast('上传失败');
  }

  const [submit, , isSent] = useSendForm({
    content: photo?.id,
    overlay: '',
    send: () => (photo ? Api.addCertify({ certifies_id: [photo.id] }) : NOT_SENT),
    async leave(stay) {
      void withLoading(openOperatorContact(page), { text: '', mask: true });
      if (await page.isOnTopAfter(WAITING_PAGE_AFTER_MS)) return restart('/pages/recruit/auth-tips');
      await stay(0);
      back();
    },
  });

  return { kind, photo, switchKind, pick, submit, isSent };
}
