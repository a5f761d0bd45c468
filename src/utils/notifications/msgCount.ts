import type { Fields } from '@/base/fields';
import { msgCountUpdated, NOTICE_KINDS } from '@/models/unreadCounts';
import { User } from '@/models/User';
import { appObject } from '@/platform/appObject';
import { Api } from '@/services/api';
import { attempt, fieldsOf, succeeded } from '@/services/response';

/** The kinds that the response names. The others keep their former summary. */
function summariesIn(unread: Fields) {
  const named = NOTICE_KINDS.filter((kind) => !unread.at(kind).isMissing).map((kind) => {
    const from = unread.at(kind);
    return [kind, { subject: from.text('subject'), time: from.text('time'), count: from.count('count') }];
  });
  return Object.fromEntries(named);
}

function publish(unread: Fields) {
  const rewards = unread.count('unread_reward_count');
  const total =
    unread.count('unread_count') -
    rewards +
    unread.at('qa').count('count') +
    unread.at('circle').count('count');
  appObject.likeAndCollectMsgCount = unread.count('unread_like_and_collect_count');
  appObject.followMsgCount = unread.count('unread_follow_count');
  appObject.commentMsgCount = unread.count('unread_comment_and_sync_count');
  appObject.redPackMsgCount = rewards;
  appObject.totalMsgCount = String(total);
  appObject.noticeKinds = { ...appObject.noticeKinds, ...summariesIn(unread) };
  msgCountUpdated.tell(String(total));
}

/** Refreshes the unread counters of the app object. A failure leaves them as they were. */
export async function requestMsgCount() {
  await User.ready;
  const askedWith = User.token;
  const response = await attempt(Api.systemMessageCount());
  // Without a token the request has waited for the login, and is the new member's.
  const isFormerMembers = askedWith !== undefined && askedWith !== User.token;
  if (succeeded(response) && !isFormerMembers) publish(fieldsOf(response));
}
