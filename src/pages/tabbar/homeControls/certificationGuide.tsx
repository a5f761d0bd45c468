import { useState } from 'react';

import { GuideModal } from '@/components/GuideModal';
import { User } from '@/models/User';
import { defineEvent, useEvent } from '@/platform/events';

const guideWanted = defineEvent('cardguide');

/** Shows the guide to a member without a certified profession, and says whether it did. Nobody signed in may pass. */
export function guideIfUncertified() {
  const isUncertified = User.currentUser?.hasProfession === false;
  if (isUncertified) guideWanted.tell();
  return isUncertified;
}

export function CertificationGuide() {
  const [isShown, setShown] = useState(false);
  useEvent(guideWanted, () => setShown(true));
  return isShown && <GuideModal guidelMessage="开始使用" onClose={() => setShown(false)} />;
}
