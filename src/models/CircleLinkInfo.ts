import type { NewestMembers } from './NewestMembers';

/** What a page needs to lead its reader to a group. */
export interface CircleLinkInfo {
  logo: { url: string };
  title: string;
  /** The address of the group's home. */
  page: string;
  user?: Pick<NewestMembers, 'user_list' | 'user_count'>;
}
