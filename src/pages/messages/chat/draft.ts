import { accountChanged } from '@/models/User';
import { type Observed, observed } from '@/platform/observed';

const drafts = new Map<string, Observed<string>>();
accountChanged.hear(() => drafts.clear());

/** What the member has typed to this peer and not sent. It outlives the chat page, which another chat may replace. */
export function draftTo(peerId: string) {
  const draft = drafts.get(peerId) ?? observed('');
  drafts.set(peerId, draft);
  return draft;
}
