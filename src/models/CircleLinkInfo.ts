import type { User } from './User';

/** What a page needs to lead its reader to a group. */
export interface CircleLinkInfo {
  logo: { url: string };
  title: string;
  /** The address of the group's home. */
  page: string;
  /** The newest members, and how many there are in all. */
  user?: { user_list: readonly User[]; user_count: number };
}
