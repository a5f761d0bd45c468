import { AuthorRow } from '@/components/AuthorRow';
import { FollowButton } from '@/components/PostItem/header/FollowButton';
import { MenuButton } from '@/components/PostItem/header/MenuButton';
import { createStyles } from '@/platform/size';
import { openMember } from '@/utils/links/openMember';
import { openAdminSheet } from '@/utils/posts/adminRows';
import { openOwnerSheet, soleVideo, toggleAuthorFollow } from '@/utils/posts/postActions';

import type { ShownCase } from './CaseFrame';

interface CaseAuthorProps {
  shown: ShownCase;
  caption: string | undefined;
  adminSheet: 'case' | 'newCase';
}

/** Who wrote the case, with the menus that the viewer's roles allow. */
export function CaseAuthor({ shown, caption, adminSheet }: CaseAuthorProps) {
  const { post, viewer, profile } = shown;
  const isOwn = profile?.id === post.userId;
  // The newer form's sheet deletes by itself; with the first, an administrator does it in the owner's.
  const hasOwnerMenu = viewer?.isAdmin
    ? adminSheet === 'case'
    : viewer?.id === post.userId || soleVideo(post) !== undefined;

  return (
    <AuthorRow
      author={post.user}
      caption={caption}
      onOpenAuthor={() => openMember(post.userId)}
      style={styles.row}
    >
      {!isOwn && <FollowButton isFollow={post.user.isFollow} onPress={() => toggleAuthorFollow(post)} />}
      {viewer?.isAdmin && <MenuButton label="管理病例" onPress={() => openAdminSheet(adminSheet, post)} />}
      {hasOwnerMenu && (
        <MenuButton
          label="更多操作"
          onPress={() => openOwnerSheet(post, { mayDelete: isOwn || !!profile?.isAdmin })}
        />
      )}
    </AuthorRow>
  );
}

const styles = createStyles({
  row: { marginTop: 8, marginBottom: 14 },
});
