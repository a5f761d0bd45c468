import { User } from '@/models/User';
import { Api } from '@/services/api';
import { attempt, dataOf } from '@/services/response';

/** Fetches the own profile, which replaces the signed-in user of the same id. `undefined` when it did not come. */
export async function refreshCurrentUser(): Promise<User | undefined> {
  const fresh = User.parseJson(dataOf(await attempt(Api.userProfile())));
  if (!fresh.id) return undefined;
  if (fresh.id === User.currentUser?.id) User.currentUser = fresh;
  return fresh;
}
