import { useState } from 'react';

import { defineEvent } from '@/platform/events';

/** Carries the bare address of a picture that did not load. */
export const imageError = defineEvent<string>('VeskoImageError');

// One listener keeps count for all media blocks, so that a card needs none and no failure redraws it.
let failures = 0;
const lastFailureOf = new Map<string, number>();
imageError.hear((address) => lastFailureOf.set(address, ++failures));

const failuresSoFar = () => failures;

/** What has failed to load, anywhere in the app, since this block was created. To be asked at a tap. */
export function useImageFailures() {
  const [before] = useState(failuresSoFar);
  return {
    anyFailed: () => failuresSoFar() > before,
    hasFailed: (address: string) => (lastFailureOf.get(address) ?? 0) > before,
  };
}
