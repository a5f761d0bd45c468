import { User } from '@/models/User';
import { Api } from '@/services/api';
import { attempt, dataOf } from '@/services/response';

/** Replaces the signed-in user of the same id. A profile may lack the Apple id, which was set at login and stays. */
export function storeOwnProfile(fresh: User) {
  const stored = User.currentUser;
  if (stored?.id !== fresh.id) return;
  User.currentUser = fresh.with({ appleUserId: fresh.appleUserId || stored.appleUserId });
}

/** Reads and stores the own profile; `undefined` when none came. */
export function keepOwnProfile(data: unknown): User | undefined {
  const fresh = User.parseJson(data);
  if (!fresh.id) return undefined;
  storeOwnProfile(fresh);
  return fresh;
}

/** Fetches the own profile, which replaces the signed-in user of the same id. `undefined` when it did not come. */
export const refreshCurrentUser = async () => keepOwnProfile(dataOf(await attempt(Api.userProfile())));
