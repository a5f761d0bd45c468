import { User } from '@/models/User';
import { host } from '@/platform/host';

import { type Answer, attempt, fieldsOf } from './answer';
import { type Id, post, unlessEmpty } from './operation';
import { releaseParked } from './request';

interface Credentials {
  /** From a WeChat login. */
  code?: string;
  appId?: string;
  /** The Apple user id. */
  openId?: string;
  inviteCode?: string;
}

const LOGIN_PATH = '/api/1.0/login';

const login = post(LOGIN_PATH, ({ code, appId, openId, inviteCode }: Credentials) =>
  unlessEmpty({ code, origin_app_id: appId, open_id: openId, invite_code: inviteCode }),
);
const switchAccount = post(LOGIN_PATH, (userId: Id) => ({ type: '1', user_id: userId }));

/**
 * Makes the `user` and `token` of a login's answer the session, and sends what was parked.
 * A refusal, or an answer that lacks one of the two, changes nothing and gives nothing.
 */
export function startSession(answer: Answer | undefined, appleUserId?: string) {
  const from = fieldsOf(answer);
  const token = from.text('token');
  const answered = from.maybe('user', User.parseJson);
  if (!token || !answered) return undefined;

  const user = appleUserId ? answered.with({ appleUserId }) : answered;
  User.currentUser = user;
  User.token = token;
  releaseParked();
  return { user, token };
}

/** Signs in with WeChat or Apple, and leaves the host what a later quick login needs. Never rejects. */
export async function appLogin(credentials: Credentials) {
  const session = startSession(await attempt(login(credentials)), credentials.openId);
  if (!session) return false;
  const { user, token } = session;
  host.permanentStore({ token, avatar: user.avatarUrl, nickName: user.nickName });
  return true;
}

/** Moves the session to a sub-account, or with an empty `userId` back to the main account. */
export async function switchAccountLogin({ userId }: { userId: Id }) {
  return startSession(await switchAccount(userId)) !== undefined;
}
