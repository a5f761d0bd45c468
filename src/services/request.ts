import { AppConfig } from '@/base/settings';
import { User } from '@/models/User';
import { defineEvent } from '@/platform/events';
import { host } from '@/platform/host';
import {
  type HeaderValues,
  type HttpRequest,
  type HttpResponse,
  RequestFailure,
  sendHttp,
} from '@/platform/http';
import { phone } from '@/platform/phone';

import { logExchange } from './networkLog';
import { type ApiResponse, readEnvelope } from './response';

/** The token of a new anonymous account has been stored. A member's login does not raise it. */
export const loginSuccess = defineEvent('loginSuccess');

/** The server no longer takes the signed-in member's token, which is therefore held no more. */
export const loginEnded = defineEvent('loginEnded');

const UNAUTHORISED = 401;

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

const withEnvelope = (response: HttpResponse): ApiResponse => ({
  ...response,
  data: readEnvelope(response.data),
});

export const LOGIN_ENDED_TEXT = '登录已失效，请重新登录';

/**
 * A refusal that comes late, to a token that has been replaced since, ends nothing. All others get the words of the login
 * page, or the member would be told twice.
 */
function endLoginIfRefused(response: ApiResponse, token: string | undefined): ApiResponse {
  const { statusCode, data } = response;
  const isRefused = statusCode === UNAUTHORISED || data.code === UNAUTHORISED;
  if (!isRefused || !User.currentUser) return response;
  if (token === User.token) {
    User.token = undefined;
    loginEnded.tell();
  }
  return User.token ? response : { ...response, data: { ...data, message: LOGIN_ENDED_TEXT } };
}

/**
 * Sends one request to a path of the backend or to an absolute address, and resolves with the response whatever
 * its `code`. While no token is held it is parked, for as long as that takes.
 */
export async function request({ url: path, method, data, header: extra }: HttpRequest): Promise<ApiResponse> {
  await User.ready;
  const isAbsolute = path.startsWith('http');
  const url = isAbsolute ? path : AppConfig.serverHost + path;

  if (noLoginPaths.includes(path)) {
    const header = { ...standardHeaders(), ...(User.isPreLogin() && bearer(User.token)) };
    return withEnvelope(await sendHttp({ url, method, data, header }));
  }

  const sender = User.currentUser?.id;
  while (!User.isPreLogin()) await new Promise<void>((resume) => parked.push(resume));
  // It has waited for this member's login, and must not go out in the name of another.
  if (sender && sender !== User.currentUser?.id) throw new RequestFailure('network');

  const token = isAbsolute ? User.devToken : User.token;
  const header = { ...extra, ...bearer(token), ...standardHeaders() };
  const sent = { url, method, data, header };
  const reply = await sendHttp(sent);
  logExchange(path, sent, reply);
  return endLoginIfRefused(withEnvelope(reply), token);
}
