import { User } from '@/models/User';

/** Whether the session is one with which the app starts at home and not at the login. */
export function hasCompleteAccount() {
  const user = User.currentUser;
  if (!User.token || !user?.id) return false;
  const hasParent = user.parentUserId !== '' && user.parentUserId !== '0';
  return user.mobile !== '' || user.appleUserId !== '' || hasParent;
}
