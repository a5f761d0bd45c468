import { useState } from 'react';

import { GuideModal } from '@/components/GuideModal';
import { User } from '@/models/User';
import { askHostedScreen } from '@/platform/host';
import { asAddress, open, type Page, usePage } from '@/platform/navigation';
import { store } from '@/store';
import { type AfterCertification, professionActions } from '@/store/profession';

import CardGuide from '.';

export interface Gate {
  /** The `CardGuide` sheet in the page (the default), the same as a hosted screen, or the `GuideModal` card. */
  guide?: 'sheet' | 'hosted' | 'modal';
  /** What the `GuideModal` says after "完成认证后可". */
  guidelMessage?: string;
  /** Stored when the guide shows; it decides where the certification leads once it has succeeded. */
  actionType?: (typeof AfterCertification)[keyof typeof AfterCertification];
  /** Shows no guide when no user is signed in, and leaves the decision to the server. */
  passesWithoutUser?: boolean;
}

/**
 * The gate before what only certified members may do. `checkCertified` returns whether to go on, and otherwise
 * shows the guide, which the page renders anywhere. Its argument overrides the page's `gate` for one action.
 *
 *     const [checkCertified, cardGuide] = useCardGuide({ guide: 'modal', guidelMessage: '开始答题' });
 *     const answer = () => checkCertified() && open('/pages/create/index');
 */
export function useCardGuide(gate?: Gate) {
  const page = usePage();
  const [shown, setShown] = useState<Gate>();

  function checkCertified(overrides?: Gate) {
    const rule = { ...gate, ...overrides };
    if (User.currentUser?.hasProfession ?? rule.passesWithoutUser) return true;
    if (rule.actionType) store.dispatch(professionActions.inputActionAfterCard(rule.actionType));
    if (rule.guide === 'hosted') void showHosted(page);
    else setShown(rule);
    return false;
  }

  const close = () => setShown(undefined);
  const cardGuide =
    shown?.guide === 'modal' ? (
      <GuideModal guidelMessage={shown.guidelMessage} onClose={close} />
    ) : (
      shown && <CardGuide onClose={close} />
    );
  return [checkCertified, cardGuide] as const;
}

async function showHosted(page: Page) {
  const reply = await askHostedScreen('CardGuide');
  if (reply.event === 'navigateTo' && reply.page && page.isOnTop()) open(asAddress(reply.page));
}
