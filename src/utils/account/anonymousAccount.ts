import { User } from '@/models/User';
import { deviceDescription } from '@/platform/systemInfo';
import { Api } from '@/services/api';
import { attempt, fieldsOf, RequestFailure } from '@/services/response';

/** After "refused" and "unanswered" the device still has no token. */
type Outcome = 'held' | 'created' | 'refused' | 'unanswered';

let creating: Promise<Outcome> | undefined;

async function create(): Promise<Outcome> {
  const response = await attempt(Api.createUser({ deviceInfo: deviceDescription() }));
  const token = fieldsOf(response).text('token');
  // A login may have finished meanwhile, and the member's token must not be replaced.
  if (User.token) return 'held';
  if (!token) return response ? 'refused' : 'unanswered';
  // It may take the place of a member whose login has ended.
  User.currentUser = undefined;
  User.token = token;
  Api.event.loginSuccess.tell();
  return 'created';
}

/** Gets the device an anonymous account unless a token is held. Concurrent calls share one request, and only the first gets "created". */
export async function ensureAnonymousAccount(): Promise<Outcome> {
  await User.ready;
  if (User.token) return 'held';
  if (creating) return creating.then((outcome) => (outcome === 'created' ? 'held' : outcome));
  creating = create().finally(() => (creating = undefined));
  return creating;
}

/** For a request that is made before the login: without a token it would wait for one, so this fails instead. */
export async function needToken() {
  await ensureAnonymousAccount();
  if (!User.token) throw new RequestFailure('network');
}
