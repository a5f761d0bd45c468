import { BarIcon } from '@/components/NavigationBar';
import type { Post } from '@/models/Post';
import { useCurrentUser } from '@/models/User';
import { type AdminSheet, openAdminSheet } from '@/utils/posts/adminRows';

interface AdminButtonProps {
  sheet: AdminSheet;
  /** Until there is one, a tap does nothing. */
  post: Post | undefined;
}

/** The three dots in the navigation bar, for site administrators alone. */
export function AdminButton({ sheet, post }: AdminButtonProps) {
  if (!useCurrentUser()?.isAdmin) return null;
  return <BarIcon label="更多" icon="dots-three-bold" onPress={() => post && openAdminSheet(sheet, post)} />;
}
