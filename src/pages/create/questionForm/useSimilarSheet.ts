import { useState } from 'react';

import { dismissKeyboard } from '@/platform/keyboard';
import { useHide, usePage } from '@/platform/navigation';

/** Whether the similar questions show: whenever the member asks for them, and unasked once in a visit. */
export function useSimilarSheet() {
  const page = usePage();
  const [isOpen, setOpen] = useState(false);
  const [wasOffered, setOffered] = useState(false);
  const close = () => setOpen(false);
  useHide(close);

  function open() {
    dismissKeyboard();
    setOpen(true);
  }

  function openOnce() {
    // Opening another page also takes the focus from the title.
    if (wasOffered || !page.isOnTop()) return;
    setOffered(true);
    open();
  }

  return { isOpen, open, openOnce, close };
}
