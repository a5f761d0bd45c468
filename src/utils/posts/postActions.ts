import { isRecord } from '@/base/fields';
import type { Article } from '@/models/Article';
import { type Comment, commentChanged } from '@/models/Comment';
import type { Media } from '@/models/Media';
import { Post } from '@/models/Post';
import { User } from '@/models/User';
import { actionSheet, confirm, toast, toastSuccess, withLoading } from '@/platform/dialogs';
import { phone } from '@/platform/phone';
import { Api } from '@/services/api';
import { accepted, attempt, dataOf, fieldsOf } from '@/services/response';
import { store } from '@/store';
import { walletActions } from '@/store/wallet';
import { toggleFollow } from '@/utils/account/memberFollow';
import { downloadIntoAlbum } from '@/utils/media/saveToAlbum';
import { requestNotification } from '@/utils/notifications/requestNotification';

import { type Toggle, toggleAtOnce, toggleThrough } from './toggleAtOnce';

// The toggles announce a copy by the post events: whoever shows the record hears them with `usePostEvents`.

const counted = (count: number, on: boolean) => Math.max(0, count + (on ? 1 : -1));

const postLike: Toggle<Post> = {
  name: 'post like',
  isOn: (post) => post.isLike,
  turn: (post, on) => post.with({ isLike: on, likeCount: counted(post.likeCount, on) }),
  send: ({ id }, on) => (on ? Api.postLike : Api.postUnlike)({ postId: id }),
};

const postCollect: Toggle<Post> = {
  name: 'post collect',
  isOn: (post) => post.isCollect,
  turn: (post, on) => post.with({ isCollect: on, collectCount: counted(post.collectCount, on) }),
  send: ({ id }, on) => (on ? Api.collectPost : Api.cancelCollectPost)({ postId: id }),
};

const articleLike: Toggle<Article> = {
  name: 'article like',
  isOn: (article) => article.isLiked,
  turn: (article, on) => article.with({ isLiked: on, likeCount: counted(article.likeCount, on) }),
  send: ({ id }, on) => (on ? Api.postLike : Api.postUnlike)({ postId: id, type: '3' }),
};

const articleCollect: Toggle<Article> = {
  name: 'article collect',
  isOn: (article) => article.isCollected,
  turn: (article, on) => article.with({ isCollected: on }),
  send: ({ id }, on) => (on ? Api.collectPost : Api.cancelCollectPost)({ postId: id, type: 2 }),
};

const commentLike: Toggle<Comment> = {
  name: 'comment like',
  isOn: (comment) => comment.isLiked,
  turn: (comment, on) => comment.with({ isLiked: on, likeCount: counted(comment.likeCount, on) }),
  send: ({ id }, on) => (on ? Api.postLike : Api.postUnlike)({ postId: id, type: '2' }),
};

interface LikeOptions {
  /** Puts the check-in reward that a like may earn into the wallet. */
  storesReward?: boolean;
  onRewardStored?: () => void;
}

export const togglePostLike = (post: Post, { storesReward = false, onRewardStored }: LikeOptions = {}) =>
  toggleAtOnce(post, postLike, (on, response) => {
    if (!on || !storesReward || !isRecord(dataOf(response))) return;
    store.dispatch(walletActions.setDakaMoney(fieldsOf(response).number('amount')));
    onRewardStored?.();
  });

/** With `toasts` it says "收藏成功" or "取消收藏成功" once the server has agreed. */
export const togglePostCollect = (post: Post, { toasts = false } = {}) =>
  toggleAtOnce(post, postCollect, (on) => {
    if (!toasts) return;
    if (on) toastSuccess('收藏成功');
    else toast('取消收藏成功');
  });

/** With `toasts` it says "关注成功" once the server has agreed. */
export async function toggleAuthorFollow(post: Post, { asksForPush = true, toasts = false } = {}) {
  if (asksForPush) requestNotification();
  if (post.isDebunk) return toast('匿名用户无法关注');
  return toggleFollow(post.user.with({ id: post.userId }), (on) => {
    if (on && toasts) toastSuccess('关注成功');
  });
}

export const toggleArticleLike = (article: Article) => toggleAtOnce(article, articleLike);

export const toggleArticleCollect = (article: Article) => toggleAtOnce(article, articleCollect);

export const toggleCommentLike = (comment: Comment) => toggleThrough(commentChanged, comment, commentLike);

function deletion({ id: postId, topicType }: Post, byGroup: boolean) {
  if (byGroup) return Api.groupDeletePost({ postId, topicType: String(topicType) });
  return (User.currentUser?.isAdmin ? Api.adminDeletePost : Api.deleteMinePost)({ postId });
}

/** Asks, deletes and announces. `byGroup` is for its group's administrator. */
export async function confirmDeletePost(post: Post, { byGroup = false } = {}) {
  if (!(await confirm({ title: '提示', content: '确定要删除该内容吗？', destructive: true }))) return;
  if (!accepted(await withLoading(attempt(deletion(post, byGroup))))) return;
  toastSuccess('删除成功');
  Post.NotifyPostDeleted(post);
}

/** The post's video, if it has no other media. */
export function soleVideo({ medias }: Post): Media | undefined {
  return medias.length === 1 && medias[0]?.isVideo ? medias[0] : undefined;
}

/** Into the photo album. `asMp4` names the kind of file to the storage service, as the video feed does. */
export async function saveVideo({ id, url }: Media, { asMp4 = false } = {}) {
  const request = asMp4
    ? { url: phone.isAndroid ? `${url}?attname=${id}.mp4` : url, header: { 'content-type': 'video/mp4' } }
    : { url };
  const saved = await withLoading(downloadIntoAlbum(request, 'video'), { text: '保存中' });
  if (saved !== undefined) toast(saved ? '保存成功' : '保存失败');
}

/** "删除" for whoever may, and "保存视频" for a post that is one video. */
export async function openOwnerSheet(post: Post, { mayDelete }: { mayDelete: boolean }) {
  const video = soleVideo(post);
  const chosen = await actionSheet<{ label: string; destructive?: boolean; video?: Media }>([
    ...(mayDelete ? [{ label: '删除', destructive: true }] : []),
    ...(video ? [{ label: '保存视频', video }] : []),
  ]);
  if (chosen?.destructive) await confirmDeletePost(post);
  if (chosen?.video) await saveVideo(chosen.video);
}
