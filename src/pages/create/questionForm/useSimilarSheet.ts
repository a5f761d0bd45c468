import { useState } from 'react';

import { dismissKeyboard } from '@/platform/keyboard';
import { useHide } from '@/platform/navigation';

/** Whether the similar questions show: whenever the member asks for them, and unasked once in a visit. */
export function useSimilarSheet() {
  const [isOpen, setOpen] = useState(false);
  const [wasOffered, setOffered] = useState(false);
  const close = () => setOpen(false);
  useHide(close);

  function open() {
    dismissKeyboard();
    setOpen(true);
  }

  function openOnce() {
    if (wasOffered) return;
    setOffered(true);
    open();
  }

  return { isOpen, open, openOnce, close };
}
