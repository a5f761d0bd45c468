import { BarIcon } from '@/components/NavigationBar';
import type { Post } from '@/models/Post';
import { useCurrentUser } from '@/models/User';
import { goBackLater, usePage } from '@/platform/navigation';
import { type AdminSheet, openAdminSheet } from '@/utils/adminRows';

const BACK_AFTER_DELETION_MS = 1500;

interface AdminButtonProps {
  sheet: AdminSheet;
  /** Until there is one, a tap does nothing. */
  post: Post | undefined;
  onChanged: (post: Post) => void;
}

/** The three dots in the navigation bar, for site administrators alone. */
export function AdminButton({ sheet, post, onChanged }: AdminButtonProps) {
  const page = usePage();
  if (!useCurrentUser()?.isAdmin) return null;
  const onDeleted = () => goBackLater(page, BACK_AFTER_DELETION_MS);
  return (
    <BarIcon
      label="更多"
      icon="dots-three-bold"
      onPress={() => post && openAdminSheet(sheet, post, { onChanged, onDeleted })}
    />
  );
}
