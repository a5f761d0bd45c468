import type { Id } from '@/base/fields';
import { User } from '@/models/User';
import { UserProfile } from '@/models/UserProfile';
import { Api } from '@/services/api';
import { attempt, dataOf, succeeded } from '@/services/response';

/** A field given as `undefined` is left out of the save. */
export interface ProfileChanges {
  nickName?: string;
  gender?: string | number;
  intro?: string;
  desc?: string;
  /** A new avatar: the id of an uploaded picture. */
  mediaId?: Id;
}

/**
 * Saves the member's profile with these changes, and gives the current user the one that the server returns.
 * Resolves with `undefined` after a refusal or without a network; it shows no message.
 */
export async function saveProfile(changes: ProfileChanges): Promise<UserProfile | undefined> {
  const owner = User.currentUser;
  const { nickName, gender, intro, desc } = owner?.profile ?? UserProfile.parseJson(undefined);
  const response = await attempt(Api.editUserProfile({ nickName, gender, intro, desc, ...changes }));
  if (!succeeded(response)) return undefined;

  const profile = UserProfile.parseJson(dataOf(response));
  const user = User.currentUser;
  if (user && user.id === owner?.id) User.currentUser = user.with({ profile });
  return profile;
}
