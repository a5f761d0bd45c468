import { User } from '@/models/User';
import { hostEvents } from '@/platform/host';
import { keptList } from '@/platform/keptList';
import { Api } from '@/services/api';
import { attempt, succeeded } from '@/services/response';

/** Under which id the phone gets its pushes. The host may name it once only, long before the member logs in. */
interface Registration {
  id: string;
  /** The account to which the server has tied it; empty for the anonymous one. */
  accountId?: string;
}

const registrations = keptList<Registration>('pushRegistration');

async function register() {
  await Promise.all([registrations.ready(), User.ready]);
  const [latest] = registrations.get();
  const accountId = User.currentUser?.id ?? '';
  if (!latest?.id || !User.token || latest.accountId === accountId) return;
  const response = await attempt(Api.saveJpushRegistrationId({ registrationId: latest.id }));
  if (succeeded(response) && registrations.get()[0] === latest) registrations.set([{ ...latest, accountId }]);
}

let registering = Promise.resolve();

/** Has the pushes come to the account in use, unless they do. One request at a time, or a late one could win. */
export function registerForPushes() {
  registering = registering.then(register, register);
  return registering;
}

// After a logout the former member's pushes stop with this.
Api.event.loginSuccess.hear(registerForPushes);

hostEvents.EventRegistrationIdNotification.hear(async ({ registrationID = '' }) => {
  await registrations.ready();
  registrations.set([{ id: registrationID }]);
  await registerForPushes();
});
