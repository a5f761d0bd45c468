import { User } from '@/models/User';

/** A search box opens only for a member with a mobile number, or with the right to do without one. */
export function maySearch() {
  const user = User.currentUser;
  return !!user?.id && (!!user.mobile || user.hasFullAccountRight);
}
