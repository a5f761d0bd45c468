import { fields } from '@/base/fields';
import { decoded, queryStr2Json } from '@/base/query';
import {
  asAddress,
  currentPage,
  open,
  openUnstacked,
  type PageAddress,
  switchTab,
} from '@/platform/navigation';
import { followOutsideLink } from '@/utils/links/followOutsideLink';
import { homePushQuery, messagesPushQuery, questionsPushQuery } from '@/utils/notifications/pushQueries';

/** Time for the app, or for the page that is to listen, to come up. */
const SETTLING_MS = 500;

/** These pages may be open already, so they get a push's query by an event. */
const queryEvents = new Map([
  ['/pages/tabbar/home', homePushQuery],
  ['/pages/tabbar/question-answer', questionsPushQuery],
  ['/pages/tabbar/messages', messagesPushQuery],
]);

const CHAT = '/pages/messages/c2c-message';

/** Then the page has heard of the new message, and the member may be reading or writing there. */
function isChatInFront(userId: string | undefined) {
  const front = currentPage();
  return front.path === CHAT && front.query.userId === userId;
}

function showPushed(address: PageAddress) {
  const [path = '', query] = address.split('?');
  const queryEvent = queryEvents.get(path);

  if (queryEvent) {
    if (query !== undefined) setTimeout(() => queryEvent.tell(queryStr2Json(query)), SETTLING_MS);
    switchTab(asAddress(path));
  } else if (path === CHAT) {
    if (!isChatInFront(queryStr2Json(query ?? '').userId)) openUnstacked(address);
  } else {
    open(address);
  }
}

/** Follows a tapped push. */
export function handleNotification(push: unknown) {
  const target = fields(push).text('path') || fields(push).text('ext') || '/pages/tabbar/messages';
  void followOutsideLink(target, 'server', showPushed);
}

/** Follows a link from WeChat: a query whose `path` is a page's encoded address. */
export function handleWechatOpen(query: string) {
  const target = decoded(queryStr2Json(query).path ?? '');
  if (target) setTimeout(() => void followOutsideLink(target, 'anybody'), SETTLING_MS);
}
