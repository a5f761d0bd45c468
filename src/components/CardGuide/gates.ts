import type { Gate } from './useCardGuide';

/** Before what the home and the case tab offer. */
export const USING_GATE: Gate = { guide: 'modal', guidelMessage: '开始使用', passesWithoutUser: true };

/** Before tests, and with the same words before the library. */
export const ANSWERING_GATE: Gate = { guide: 'modal', guidelMessage: '开始答题' };
