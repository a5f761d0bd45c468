import type { Id } from '@/base/fields';
import { User } from '@/models/User';
import { UserProfile } from '@/models/UserProfile';
import { attempt, dataOf, succeeded } from '@/services/answer';
import { Api } from '@/services/api';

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
 * Saves the member's profile with these changes, and gives the current user the one that the server answers.
 * Nothing after a refusal or without a network; it shows no message.
 */
export async function saveProfile(changes: ProfileChanges): Promise<UserProfile | undefined> {
  const owner = User.currentUser;
  const { nickName, gender, intro, desc } = owner?.profile ?? UserProfile.parseJson(undefined);
  const answer = await attempt(Api.editUserProfile({ nickName, gender, intro, desc, ...changes }));
  if (!succeeded(answer)) return undefined;

  const profile = UserProfile.parseJson(dataOf(answer));
  const user = User.currentUser;
  if (user && user.id === owner?.id) User.currentUser = user.with({ profile });
  return profile;
}
