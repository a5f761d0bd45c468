import { open } from '@/platform/navigation';

/** Opens a member's page. An anonymous author has the id 0, and no page. */
export function openMember(userId: string) {
  if (Number(userId)) open('/pages/person/mineDetails', { userId });
}
