import { User } from '@/models/User';
import type { UserProfile } from '@/models/UserProfile';
import { host } from '@/platform/host';

import { change, type Id, post, unlessEmpty } from './operation';
import { releaseParked } from './request';
import { type ApiResponse, attempt, fieldsOf } from './response';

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
const switchAccount = change(LOGIN_PATH, (userId: Id) => ({ type: '1', user_id: userId }));

/**
 * Makes the `user` and `token` of a login's response the session, and sends what was parked.
 * A refusal, or a response that lacks one of the two, changes nothing and returns `undefined`.
 */
export function startSession(response: ApiResponse | undefined, appleUserId?: string) {
  const from = fieldsOf(response);
  const token = from.text('token');
  const given = from.maybe('user', User.parseJson);
  if (!token || !given) return undefined;

  const user = appleUserId ? given.with({ appleUserId }) : given;
  User.currentUser = user;
  User.token = token;
  releaseParked();
  return { user, token };
}

/** Leaves the host what a later quick login as the signed-in member needs. */
export function keepForQuickLogin({ avatar, nickName }: UserProfile) {
  host.permanentStore({ token: User.token ?? '', avatar: avatar.content.url, nickName });
}

/** Signs in with WeChat or Apple. Never rejects. */
export async function appLogin(credentials: Credentials) {
  const session = startSession(await attempt(login(credentials)), credentials.openId);
  if (!session) return false;
  keepForQuickLogin(session.user.profile);
  return true;
}

/** Moves the session to a sub-account, or with an empty `userId` back to the main account. */
export async function switchAccountLogin({ userId }: { userId: Id }) {
  return startSession(await switchAccount(userId)) !== undefined;
}
