import { useLayoutEffect, useState } from 'react';

import { useCardGuide } from '@/components/CardGuide/useCardGuide';
import type { PickedMedia } from '@/components/MediaPicker';
import { notePublished } from '@/components/PagedList';
import { Post } from '@/models/Post';
import { confirm, toast } from '@/platform/dialogs';
import { dismissKeyboard } from '@/platform/keyboard';
import { usePage } from '@/platform/navigation';
import { observed } from '@/platform/observed';
import { type ApiResponse, dataOf } from '@/services/response';
import { AfterCertification } from '@/store/profession';
import { type AwaitFiles, NOT_SENT, type SendForm, SENT_ONCE, useSendForm } from '@/utils/forms/useSendForm';

import { uploadsEnded } from './uploads';

export const FAILURE_TEXT = '发布失败，请稍后重试';
export const UNANSWERED_TEXT = '网络异常，内容可能已发布，请稍后重试';

/** What keeps a form from being published, and how the member is told. */
export type Rule = { fails: boolean } & ({ toast: string } | { dialog: string });

export const needsText = (text: string): Rule => ({ fails: text.trim() === '', dialog: '请输入文字' });

interface Draft {
  /** The member has entered something that they would miss. */
  hasWork: boolean;
}

interface Checks {
  /** Others get the certification card, which the page draws: `cardGuide`. */
  certifiedOnly?: boolean;
  /** Asked at the tap. The first that fails is shown. */
  rules?: () => readonly Rule[];
  /** Every picked picture and video. Those that are still uploading are waited for. */
  media?: readonly PickedMedia[];
}

interface Sending extends Pick<SendForm, 'onAccepted' | 'leave'> {
  /** Called once the uploads are through, as it is then. */
  send: () => Promise<ApiResponse | string>;
}

interface HandingOn {
  /** Opens the circle chooser, which publishes in this page's stead. */
  handOn: () => void;
}

type Plan = Draft & Checks & (Sending | HandingOn);

/** `useSendForm` for a composer: before the request come the certification, the rules and the uploads. */
export function usePublish(plan: Plan) {
  const page = usePage();
  const [checkCertified, cardGuide] = useCardGuide({ actionType: AfterCertification.backToComposer });
  const [newest] = useState(() => observed(plan));
  useLayoutEffect(() => newest.set(plan));

  /** Tells the member what holds the form up, if anything does. */
  function passesChecks({ certifiedOnly, rules }: Checks) {
    if (certifiedOnly && !checkCertified()) return false;
    const broken = rules?.().find((rule) => rule.fails);
    if (!broken) return true;
    if ('toast' in broken) toast(broken.toast);
    else void confirm({ title: '提示', content: broken.dialog });
    return false;
  }

  async function deliver(awaitFiles: AwaitFiles) {
    let outcome: string | true;
    // One more may have been picked at the last moment.
    do outcome = await awaitFiles(uploadsEnded(newest, page));
    while (outcome === true && newest.get().media?.some(({ url }) => !url));
    if (outcome !== true) return outcome;
    const ready = newest.get();
    if (!passesChecks(ready)) return NOT_SENT;
    if ('send' in ready) return ready.send();
    if (page.isOnTop()) ready.handOn();
    return NOT_SENT;
  }

  const [publish, isPublishing, isPublished] = useSendForm({
    content: SENT_ONCE,
    overlay: '发布中',
    refusalText: FAILURE_TEXT,
    unansweredText: UNANSWERED_TEXT,
    send() {
      dismissKeyboard();
      return passesChecks(plan) ? deliver : NOT_SENT;
    },
    ...('send' in plan && {
      onAccepted(response: ApiResponse) {
        const { id, testItem } = Post.parseJson(dataOf(response));
        // A list about an exam question begins with the question itself, so its top would not show the post.
        if (!testItem) notePublished(id, page.key);
        return plan.onAccepted?.(response);
      },
      leave: plan.leave,
    }),
  });
  return {
    /** For the `ComposerFrame`. */
    frame: { onPublish: publish, hasWork: plan.hasWork && !isPublished, isPublishing },
    isPublishing,
    isPublished,
    cardGuide,
  };
}
