import { useSyncExternalStore } from 'react';

import type { GlobalConfig } from '@/models/GlobalConfig';
import { appObject } from '@/platform/appObject';
import { Api } from '@/services/api';

// What start-up fetches once for everybody. Each may be missing for good, so a reader needs a fallback.

/** A reason that a member can give against a post. */
export interface FeedbackReason {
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

/** In the server's order; none until they have come. */
export const feedbackReasons = () => appObject.feedbackList ?? [];
