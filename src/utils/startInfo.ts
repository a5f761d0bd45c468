import { useSyncExternalStore } from 'react';

import { fields } from '@/base/fields';
import type { GlobalConfig } from '@/models/GlobalConfig';
import { appObject } from '@/platform/appObject';
import { withLoading } from '@/platform/dialogs';
import { Api } from '@/services/api';
import { accepted, attempt, rowsOf, succeeded } from '@/services/response';

// What start-up fetches once for everybody. Each may be missing for good, so a reader needs a fallback.

/** A reason that a member can give against a post. */
interface FeedbackReason {
  id: number;
  name: string;
}

declare module '@/platform/appObject' {
  interface AppObject {
    globalConfig?: GlobalConfig;
    /** 1 when the member follows the official account. Whatever the server sent, also with a refusal. */
    officialStatus?: unknown;
    feedbackList?: readonly FeedbackReason[];
    /** The host has a newer layer ready. The own page clears it. */
    isReadyToUpdate?: boolean;
  }
}

export const useGlobalConfig = () =>
  useSyncExternalStore(Api.event.globalConfigUpdated.hear, () => appObject.globalConfig);

function readReason(json: unknown): FeedbackReason {
  const from = fields(json);
  return { id: from.count('id'), name: from.text('name') };
}

export async function fetchFeedbackReasons() {
  appObject.feedbackList = [];
  const response = await attempt(Api.feedbackList());
  if (succeeded(response)) {
    appObject.feedbackList = rowsOf(response).map(readReason);
    Api.event.feedbackListUpdated.tell();
  }
  return response;
}

/** In the server's order. What failed to come at the start is asked for again, and the member told if it fails again. */
export async function needFeedbackReasons() {
  if (!appObject.feedbackList?.length) accepted(await withLoading(fetchFeedbackReasons()));
  return appObject.feedbackList ?? [];
}
