import { User } from '@/models/User';
import { Api } from '@/services/api';
import { attempt, dataOf } from '@/services/response';

/** Replaces the signed-in user of the same id. A profile may lack the Apple id, which was set at login and stays. */
export function storeOwnProfile(fresh: User) {
  const stored = User.currentUser;
  if (stored?.id !== fresh.id) return;
  User.currentUser = fresh.with({ appleUserId: fresh.appleUserId || stored.appleUserId });
}

/** Fetches the own profile, which replaces the signed-in user of the same id. `undefined` when it did not come. */
export async function refreshCurrentUser(): Promise<User | undefined> {
  const fresh = User.parseJson(dataOf(await attempt(Api.userProfile())));
  if (!fresh.id) return undefined;
  storeOwnProfile(fresh);
  return fresh;
}
