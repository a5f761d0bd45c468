import { useState } from 'react';

import { User } from '@/models/User';

import CardGuide from '.';

/**
 * For what only certified members may do. The check shows everybody else the card, which the page draws anywhere.
 *
 *     const [checkCertified, cardGuide] = useCardGuide();
 *     const answer = () => checkCertified() && open('/pages/create/index');
 */
export function useCardGuide(content?: string) {
  const [shown, setShown] = useState(false);

  function checkCertified() {
    const isCertified = User.currentUser?.hasProfession ?? false;
    if (!isCertified) setShown(true);
    return isCertified;
  }

  return [checkCertified, shown && <CardGuide content={content} onClose={() => setShown(false)} />] as const;
}
