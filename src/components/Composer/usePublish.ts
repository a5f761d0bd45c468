import { useLayoutEffect, useState } from 'react';

import { useCardGuide } from '@/components/CardGuide/useCardGuide';
import type { PickedMedia } from '@/components/MediaPicker';
import { User } from '@/models/User';
import { confirm, showLoading, toast } from '@/platform/dialogs';
import { defineEvent } from '@/platform/events';
import { dismissKeyboard } from '@/platform/keyboard';
import { type Page, useBackKey, useHide, usePage } from '@/platform/navigation';
import { observed, useObserved } from '@/platform/observed';
import { useSubmitOnce } from '@/platform/useSubmitOnce';
import { type ApiResponse, attempt, envelope, succeeded } from '@/services/response';
import { AfterCertification } from '@/store/profession';

import { runHandOver, type Step } from './handOver';
import { uploadsEnded, uploadState } from './uploads';

const UPLOAD_FAILED = '上传失败，请删除后重试';
const UPLOAD_STALLED = '还在上传，请稍后再发布';
const PUBLISH_FAILED = '发布失败，请稍后重试';

/** What keeps a form from being published, and how the member is told. */
export type Rule = { fails: boolean } & ({ toast: string } | { dialog: string });

export const needsText = (text: string): Rule => ({ fails: text.trim() === '', dialog: '请输入文字' });

interface Checks {
  /** Others get the certification card, which the page draws: `cardGuide`. */
  certifiedOnly?: boolean;
  /** Asked at the tap. The first that fails is shown. */
  rules?: () => readonly Rule[];
  /** Every picked picture and video. */
  media?: () => readonly PickedMedia[];
  /** What a tap does while one of them uploads. It waits unless told otherwise. */
  whileUploading?: 'wait' | 'ignore' | { toast: string };
  /** The words of the masking overlay, "发布中" unless given; false for no overlay. */
  overlay?: string | false;
}

interface Sending<Args extends unknown[]> {
  /** Called once the uploads are through, as it is then. */
  send: (...args: Args) => Promise<ApiResponse>;
  handOver: (response: ApiResponse, ...args: Args) => readonly Step[];
  /** Shown for a refusal instead of the server's words. */
  refusalText?: string;
  /** The toast of a failure takes every touch while it shows. */
  masksFailure?: boolean;
  /** The key of the form in whose stead this page publishes. */
  formKey?: string;
}

interface HandingOn {
  /** Opens the circle chooser, which publishes in this page's stead. */
  handOn: () => void;
}

/** The forms whose post the circle chooser has published, by page key. They may stay open below other pages. */
const publishedForms = new Set<string>();

type Plan<Args extends unknown[]> = Checks & (Sending<Args> | HandingOn);

/**
 * The way from a tap on "确定发布" to the hand-over: identity, rules, uploads, one request. A failure is
 * shown and frees the button; after a success it does nothing more.
 */
export function usePublish<Args extends unknown[] = []>(plan: Plan<Args>) {
  const page = usePage();
  const [checkCertified, cardGuide] = useCardGuide({ actionType: AfterCertification.backToComposer });
  const [publisher] = useState(() => createPublisher(page, plan));
  useLayoutEffect(() => publisher.follow(plan));
  useHide(() => publisher.left.tell());
  // If the request fails, what was typed must still be there.
  useBackKey(() => {}, useObserved(publisher.awaitsResponse));

  const [publish, isPublishing] = useSubmitOnce((...args: Args) => publisher.publish(checkCertified, args));
  return { publish, isPublishing, cardGuide };
}

function createPublisher<Args extends unknown[]>(page: Page, plan: Plan<Args>) {
  const redrawn = defineEvent('redrawn');
  const left = defineEvent('left');
  const awaitsResponse = observed(false);
  let isPublished = false;

  const media = () => plan.media?.() ?? [];

  /** Tells the member what holds the form up, if anything does. */
  function passesChecks(checkCertified: () => boolean) {
    if (plan.certifiedOnly && !checkCertified()) return false;
    const broken = plan.rules?.().find((rule) => rule.fails);
    if (broken) {
      if ('toast' in broken) toast(broken.toast);
      else void confirm({ title: '提示', content: broken.dialog });
      return false;
    }

    const { whileUploading = 'wait' } = plan;
    const uploads = uploadState(media());
    if (uploads === 'failed') toast(UPLOAD_FAILED);
    if (uploads === 'running' && typeof whileUploading === 'object') toast(whileUploading.toast);
    return uploads === 'done' || (uploads === 'running' && whileUploading === 'wait');
  }

  async function uploadsSucceed() {
    const outcome = await uploadsEnded(media, redrawn, left);
    if (outcome === 'failed') toast(UPLOAD_FAILED);
    if (outcome === 'stalled') toast(UPLOAD_STALLED);
    return outcome === 'done' && page.isOnTop();
  }

  async function send(sending: Sending<Args>, args: Args) {
    const { send: request, handOver, refusalText, masksFailure, formKey } = sending;
    const author = User.currentUser?.id;
    awaitsResponse.set(true);
    const response = await attempt(request(...args)).finally(() => awaitsResponse.set(false));
    if (!succeeded(response)) {
      toast((response && refusalText) || envelope(response).message || PUBLISH_FAILED, {
        mask: masksFailure,
      });
      return;
    }
    isPublished = true;
    if (formKey) publishedForms.add(formKey);
    const isSameAccount = () => User.currentUser?.id === author;
    await runHandOver(handOver(response, ...args), { page, isSameAccount });
  }

  /** Lasts until the chooser covers the page, whose code may have to load first. */
  const handOn = ({ handOn: openChooser }: HandingOn) =>
    new Promise<void>((resolve) => {
      const stopHearing = left.hear(() => {
        stopHearing();
        resolve();
      });
      openChooser();
    });

  async function deliver(args: Args) {
    if (uploadState(media()) !== 'done' && !(await uploadsSucceed())) return;
    await ('handOn' in plan ? handOn(plan) : send(plan, args));
  }

  return {
    left,
    awaitsResponse,
    follow(newest: Plan<Args>) {
      plan = newest;
      redrawn.tell();
    },
    async publish(checkCertified: () => boolean, args: Args) {
      if (isPublished || !page.isOnTop()) return;
      if (publishedForms.has(page.key)) return toast('已经发布过了');
      dismissKeyboard();
      if (!passesChecks(checkCertified)) return;
      const { overlay = '发布中' } = plan;
      const hideOverlay = overlay === false ? undefined : showLoading({ text: overlay, mask: true });
      await deliver(args).finally(hideOverlay);
    },
  };
}
