import { AppConfig } from '@/base/settings';
import { User } from '@/models/User';
import { defineEvent } from '@/platform/events';
import { host } from '@/platform/host';
import { type HeaderValues, type HttpRequest, RequestFailure, sendHttp, UNAUTHORISED } from '@/platform/http';
import { phone } from '@/platform/phone';

import { logExchange } from './networkLog';
import { type ApiResponse, attempt, readEnvelope } from './response';

/** The token of a new anonymous account has been stored. A member's login does not raise it. */
export const loginSuccess = defineEvent('loginSuccess');

/** The server no longer takes the signed-in member's token, which is therefore held no more. */
export const loginEnded = defineEvent('loginEnded');

const noLoginPaths = ['/api/1.0/login', '/api/1.0/app/create-user', '/api/1.0/package/check'];

let clientVersion = '';
host.getClientVersion().then(
  (version) => (clientVersion = version),
  () => {},
);

const parked: (() => void)[] = [];

/** Sends what has waited for a token, in the order in which it came. Every successful login calls it. */
export function releaseParked() {
  for (const resume of parked.splice(0)) resume();
}

// Subscribed beside the event itself, so that this listener is the first.
loginSuccess.hear(releaseParked);

export const bearer = (token = '') => ({ Authorization: `Bearer ${token}` });

const standardHeaders = (): HeaderValues => ({
  appid: AppConfig.appId,
  Version: AppConfig.version,
  'client-version': clientVersion,
  platform: phone.isIos ? 2 : 1,
  'content-type': 'application/json',
});

/** Sends one request with this token, whoever is signed in. Those that need no login are not logged. */
export async function requestAs(
  token: string | undefined,
  { url: path, method, data, header: extra }: HttpRequest,
): Promise<ApiResponse> {
  const needsLogin = !noLoginPaths.includes(path);
  const url = path.startsWith('http') ? path : AppConfig.serverHost + path;
  const header = {
    ...(needsLogin && extra),
    ...(token !== undefined && bearer(token)),
    ...standardHeaders(),
  };
  const sent = { url, method, data, header };
  const reply = await sendHttp(sent);
  if (needsLogin) logExchange(path, sent, reply);
  return { ...reply, data: readEnvelope(reply.data) };
}

export const LOGIN_ENDED_TEXT = '登录已失效，请重新登录';

const isUnauthorised = (response: ApiResponse | undefined) =>
  response?.statusCode === UNAUTHORISED || response?.data.code === UNAUTHORISED;

/** The newest question whether a token is dead. */
let newestCheck: { token: string; isDead: Promise<boolean> } | undefined;

/**
 * Lets go of the token if it is dead: a single operation may refuse a valid one, the own profile does not. The requests
 * that were under way together, since `formerCheck`, share one question.
 */
async function dropIfDead(token: string, formerCheck: typeof newestCheck) {
  if (newestCheck === formerCheck || newestCheck?.token !== token) {
    const ownProfile = attempt(requestAs(token, { url: '/api/1.0/user/profile' }));
    newestCheck = { token, isDead: ownProfile.then(isUnauthorised) };
  }
  // Another login may have replaced it meanwhile.
  if (!(await newestCheck.isDead) || token !== User.token) return;
  User.token = undefined;
  if (User.currentUser) loginEnded.tell();
}

/**
 * Sends one request to a path of the backend or to an absolute address, and resolves with the response whatever
 * its `code`. While no token is held it is parked, for as long as that takes.
 */
export async function request(sent: HttpRequest): Promise<ApiResponse> {
  await User.ready;
  if (noLoginPaths.includes(sent.url)) return requestAs(User.token, sent);

  const sender = User.currentUser?.id;
  while (!User.isPreLogin()) await new Promise<void>((resume) => parked.push(resume));
  // It has waited for this member's login, and must not go out in the name of another.
  if (sender && sender !== User.currentUser?.id) throw new RequestFailure('network');

  const token = sent.url.startsWith('http') ? User.devToken : User.token;
  const formerCheck = newestCheck;
  const response = await requestAs(token, sent);
  if (!isUnauthorised(response)) return response;
  if (token && token === User.token) await dropIfDead(token, formerCheck);
  if (User.token) return response;
  // A member reads the words of the login page, or would be told twice. Nobody else has logged in.
  const message = User.currentUser ? LOGIN_ENDED_TEXT : '';
  return { ...response, data: { ...response.data, message } };
}
