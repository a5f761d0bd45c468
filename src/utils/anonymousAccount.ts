import { User } from '@/models/User';
import { deviceDescription } from '@/platform/systemInfo';
import { attempt, fieldsOf } from '@/services/answer';
import { Api } from '@/services/api';

let creating: Promise<boolean> | undefined;

async function create() {
  const answer = await attempt(Api.createUser({ deviceInfo: deviceDescription() }));
  const token = fieldsOf(answer).text('token');
  // A login may have come first, and its token is the better one.
  if (!token || User.token) return false;
  User.token = token;
  Api.event.loginSuccess.tell();
  return true;
}

/**
 * Gets the device an anonymous account unless a token is held. True only for the call that made one.
 * A refusal or no network leaves the device without a token.
 */
export async function ensureAnonymousAccount(): Promise<boolean> {
  await User.ready;
  if (User.token) return false;
  if (creating) return creating.then(() => false);
  creating = create().finally(() => (creating = undefined));
  return creating;
}
