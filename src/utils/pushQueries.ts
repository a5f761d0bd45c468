import type { RawQuery } from '@/base/query';
import { defineEvent } from '@/platform/events';

// The query of a tapped push that aims at one of these pages, undecoded, half a second after the page came up.

export const homePushQuery = defineEvent<RawQuery>('EventHomeReceivePathQuery');
export const questionsPushQuery = defineEvent<RawQuery>('EventQAReceivePathQuery');
export const messagesPushQuery = defineEvent<RawQuery>('EventMessageReceivePathQuery');
