import { defineEvent, type Heard } from '@/platform/events';
import { hostEvents } from '@/platform/host';

/** A share counts as done. It may be announced more than once for one share. */
export const EventShareSuccess = defineEvent('EventShareSuccess');

const LISTEN_FOR_MS = 10_000;
/** WeChat does not say whether anything was sent. Whoever stayed there this long has probably done so. */
const TIME_TO_SEND_MS = 4000;

/** Belongs to no page: the sheet has closed by the time the other app answers. */
function hearOnce<T>(event: Heard<T>, listener: (payload: T) => void) {
  const stop = event.hear((payload) => {
    end();
    listener(payload);
  });
  const timer = setTimeout(end, LISTEN_FOR_MS);

  function end() {
    stop();
    clearTimeout(timer);
  }
}

export function watchWechatShare({ anyReturnCounts }: { anyReturnCounts: boolean }) {
  EventShareSuccess.tell();
  let beganAt = Infinity;
  hearOnce(hostEvents.EventWechatShareBegin, () => (beganAt = Date.now()));
  hearOnce(hostEvents.EventWechatShareEnd, () => {
    if (anyReturnCounts || Date.now() - beganAt > TIME_TO_SEND_MS) EventShareSuccess.tell();
  });
}

export function watchQQShare() {
  hearOnce(hostEvents.EventQQShareComplete, ({ status }) => {
    if (status === 0) EventShareSuccess.tell();
  });
}
