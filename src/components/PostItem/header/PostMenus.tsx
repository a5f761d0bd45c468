import type { Post } from '@/models/Post';
import type { User } from '@/models/User';
import { usePage } from '@/platform/navigation';
import { type AdminSheet, openAdminSheet } from '@/utils/posts/adminRows';
import { openOwnerSheet, soleVideo } from '@/utils/posts/postActions';

import type { HeaderOptions } from '../options';
import { MenuButton } from './MenuButton';
import { openFeedbackSheet } from './openFeedbackSheet';

const sheetsByType: Record<string, { site: AdminSheet; group: AdminSheet }> = {
  normal: { site: 'post', group: 'group' },
  topic: { site: 'topic', group: 'group' },
};

interface PostMenusProps extends HeaderOptions {
  post: Post;
  viewer: User | undefined;
}

/** One button for each role that the viewer has towards the post. */
export function PostMenus({ post, viewer, adminMenuType = 'normal', ...options }: PostMenusProps) {
  const { inDetails, inQuestion, inPerson, isOwn, isAdmin, showFeedbackMenu } = options;
  const page = usePage();
  const isAuthor = isOwn || viewer?.id === post.userId;
  const asSiteAdmin = viewer?.isAdmin && !inDetails && !inQuestion;
  const asOwner =
    viewer?.isAdmin === false &&
    (!inDetails || inPerson || !(post.isQuestion || post.isAnswer)) &&
    (isAuthor || soleVideo(post) !== undefined);
  const moderate = (role: 'site' | 'group') =>
    openAdminSheet(sheetsByType[adminMenuType]?.[role] ?? 'empty', post);

  return (
    <>
      {asSiteAdmin && <MenuButton label="管理帖子" onPress={() => moderate('site')} />}
      {asOwner && (
        <MenuButton label="更多操作" onPress={() => openOwnerSheet(post, { mayDelete: isAuthor })} />
      )}
      {isAdmin && <MenuButton label="小组管理" onPress={() => moderate('group')} />}
      {showFeedbackMenu && <MenuButton label="反馈" onPress={() => openFeedbackSheet(post, page)} />}
    </>
  );
}
