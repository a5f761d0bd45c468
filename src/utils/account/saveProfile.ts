import type { Id } from '@/base/fields';
import { User } from '@/models/User';
import { UserProfile } from '@/models/UserProfile';
import { Api } from '@/services/api';
import { dataOf, succeeded } from '@/services/response';

/** A field given as `undefined` is left out of the save. */
export interface ProfileChanges {
  nickName?: string;
  gender?: string | number;
  intro?: string;
  desc?: string;
  /** A new avatar: the id of an uploaded picture. */
  mediaId?: Id;
}

/** For the name and the other texts. */
export const LONGEST_PROFILE_TEXT = 140;

/** Saves the member's profile with these changes, and gives the current user the one that the server returns. */
export async function saveProfile(changes: ProfileChanges) {
  const owner = User.currentUser;
  const { nickName, gender, intro, desc } = owner?.profile ?? UserProfile.parseJson(undefined);
  const response = await Api.editUserProfile({ nickName, gender, intro, desc, ...changes });
  const user = User.currentUser;
  if (succeeded(response) && user && user.id === owner?.id) {
    User.currentUser = user.with({ profile: UserProfile.parseJson(dataOf(response)) });
  }
  return response;
}
