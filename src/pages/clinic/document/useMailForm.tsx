import { useState } from 'react';

import { asText } from '@/base/fields';
import { Send } from '@/components/Send';
import type { Datum } from '@/models/Datum';
import { withLoading } from '@/platform/dialogs';
import { useOpen, usePage } from '@/platform/navigation';
import { VE } from '@/platform/storage';
import { useSubmitOnce } from '@/platform/useSubmitOnce';

import { type AskAddress, neededAddressIn } from './useDocumentFile';

/** Returns the tap of "发送" and the form, which opens only for a member who may download the document. */
export function useMailForm(datum: Datum | undefined, askAddress: AskAddress) {
  const page = usePage();
  const [isOpen, setOpen] = useState(false);
  const [email, setEmail] = useState('');
  useOpen(async () => setEmail(asText(await VE.getStorage('sendEmailAddress'))));

  const [openForm] = useSubmitOnce(async () => {
    const response = await withLoading(askAddress());
    if (page.isOnTop() && neededAddressIn(response)) setOpen(true);
  });

  const form = datum && (
    <Send
      isShowPostModel={isOpen}
      setIsShowPostModel={setOpen}
      emailString={email}
      setEmailString={setEmail}
      guideDetails={datum}
    />
  );
  return [openForm, form] as const;
}
