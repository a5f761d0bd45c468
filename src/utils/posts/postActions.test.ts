import { waitFor } from '@testing-library/react-native';

import { Article } from '@/models/Article';
import { Media } from '@/models/Media';
import { Post } from '@/models/Post';
import { type Announced, postChanged, postDeleted } from '@/models/postEvents';
import { TestItem } from '@/models/TestItem';
import { User, userChanged } from '@/models/User';
import { putIntoAlbum } from '@/platform/album';
import { notice, openDialog } from '@/platform/dialogs';
import { transfers } from '@/platform/host';
import { store } from '@/store';
import { BUSY_MESSAGE } from '@preview/backend/frame/troubles';
import { postIds } from '@preview/backend/seed/ids';
import { backend, settle, signIn } from '@testing/app';
import { aPost } from '@testing/records';

import { type AdminSheet, openAdminSheet } from './adminRows';
import {
  confirmDeletePost,
  saveVideo,
  toggleArticleLike,
  toggleAuthorFollow,
  togglePostCollect,
  togglePostLike,
} from './postActions';

const id = String(postIds.bare);
const sent = () => backend().requests.map(({ path }) => path.replace('/api/1.0', ''));

let changes: Announced[];
let deletions: Announced[];
postChanged.hear((record) => changes.push(record));
postDeleted.hear((record) => deletions.push(record));
const shown = () => changes.at(-1) as Post;

beforeEach(async () => {
  changes = [];
  deletions = [];
  await signIn();
});

describe('a toggle', () => {
  test('of a post does not swallow that of a test question with the same id', async () => {
    await Promise.all([togglePostCollect(aPost({ id })), togglePostCollect(TestItem.parseJson({ id }))]);
    expect(sent()).toEqual(['/post/collect', '/post/collect']);
  });

  test.each([
    ['refused', BUSY_MESSAGE],
    ['html', '网络异常，请稍后重试'],
  ] as const)(
    'shows at once and is taken back when %s, keeping what changed meanwhile',
    async (trouble, text) => {
      backend().troubles.set(trouble);
      const liking = togglePostLike(aPost({ id, likeCount: 41 }));
      expect(shown()).toMatchObject({ isLike: true, likeCount: 42 });
      postChanged.tell(shown().with({ commentCount: 9 }));
      postChanged.tell(new Article({ id }));
      await liking;
      expect(shown()).toMatchObject({ isLike: false, likeCount: 41, commentCount: 9 });
      expect(notice.get()).toMatchObject({ kind: 'text', text });
    },
  );

  test.each([
    [2, false, ['/post/like', '/post/unlike'], false],
    [3, false, ['/post/like'], true],
    [2, true, ['/post/like'], false],
    [3, true, ['/post/like'], false],
  ])('tapped %i times, refused: %s, ends as the server has it', async (taps, refused, requests, isLike) => {
    if (refused) backend().troubles.set('refused');
    const first = togglePostLike(aPost({ id }));
    for (let tap = 1; tap < taps; tap++) void togglePostLike(shown());
    await first;
    expect(sent()).toEqual(requests);
    expect(shown()).toMatchObject({ isLike, likeCount: Number(isLike) });
  });

  test('is not taken back for the next member', async () => {
    backend().troubles.set('refused');
    const liking = togglePostLike(aPost({ id }));
    User.currentUser = undefined;
    await liking;
    expect(changes).toHaveLength(1);
  });

  test('counts no lower than 0, and says 成功 only after the server has', async () => {
    const taking = togglePostCollect(aPost({ id, isCollect: true }), { toasts: true });
    expect(shown()).toMatchObject({ isCollect: false, collectCount: 0 });
    expect(notice.get()).toBeUndefined();
    await taking;
    expect(notice.get()).toMatchObject({ kind: 'text', text: '取消收藏成功' });
  });

  test('stores a reward only where asked to', async () => {
    await togglePostLike(aPost({ id: String(postIds.rewarding) }));
    expect(store.getState().wallet.dakaMoney).toBe(0);
  });

  test('follows on a copy of the author, and nobody anonymous', async () => {
    const post = aPost();
    const members: User[] = [];
    const stop = userChanged.hear((member) => members.push(member));
    void toggleAuthorFollow(post);
    stop();
    expect(members.map((member) => post.withFollowed(member).user.isFollow)).toEqual([true]);
    expect(post.user.isFollow).toBe(false);
    await settle();
    await toggleAuthorFollow(aPost({ isDebunk: true }));
    expect(notice.get()?.text).toBe('匿名用户无法关注');
    expect(sent()).toEqual(['/user/follow']);
  });

  test('names an article as one', async () => {
    await toggleArticleLike(new Article({ id: 3 }));
    expect(changes).toMatchObject([{ isLiked: true, likeCount: 1 }]);
    expect(backend().requests).toMatchObject([{ body: { post_id: '3', type: '3' } }]);
  });
});

test.each([
  ['certified', postIds.ownPost, true, ['/post/delete'], '删除成功'],
  ['certified', postIds.ownPost, false, [], undefined],
  ['certified', postIds.bare, true, ['/post/delete'], '只能删除自己发布的内容'],
  ['admin', postIds.bare, true, ['/post/force-delete'], '删除成功'],
] as const)('%s deletes post %i, confirming: %s', async (account, postId, confirms, requests, words) => {
  const isGone = words === '删除成功';
  await signIn(account);
  const deleting = confirmDeletePost(aPost({ id: String(postId) }));
  const asked = openDialog.get();
  if (asked?.kind === 'dialog') asked.settle(confirms);
  await deleting;
  expect(sent()).toEqual(requests);
  expect(deletions).toHaveLength(Number(isGone));
  expect(notice.get()?.text).toBe(words);
});

test.each([
  ['all goes well', 'video.mp4', true, '保存成功'],
  ['the album refuses', 'video.mp4', false, '保存失败'],
  ['the download fails', undefined, true, '保存失败'],
  ['the member has been led to the settings', 'video.mp4', undefined, undefined],
])('saving a video when %s', async (_, tempFilePath, albumTakesIt, text) => {
  jest
    .spyOn(transfers, 'downloadFile')
    .mockImplementationOnce(async () =>
      tempFilePath ? { tempFilePath } : Promise.reject(new Error('offline')),
    );
  jest.mocked(putIntoAlbum).mockResolvedValue(albumTakesIt);
  const saving = saveVideo(new Media({ url: 'https://cdn.test/v' }));
  expect(notice.get()).toMatchObject({ kind: 'loading', text: '保存中' });
  await saving;
  expect(notice.get()).toEqual(text && expect.objectContaining({ kind: 'text', text }));
});

describe('the administrators’ sheets', () => {
  beforeEach(() => signIn('admin'));

  /** Opens a sheet, chooses the row if one is named, answers its question, and tells the rows. */
  async function choose(sheet: AdminSheet, json: object, label?: string, agrees = true) {
    const done = openAdminSheet(sheet, Post.parseJson({ id, ...json }));
    const asked = openDialog.get();
    if (asked?.kind !== 'sheet') throw new Error('No sheet is open');
    const labels = asked.rows.map((row) => row.label);
    asked.settle(label ? labels.indexOf(label) : undefined);
    await settle();
    const question = openDialog.get();
    if (question?.kind === 'dialog') question.settle(agrees);
    await done;
    return labels.join(' ');
  }

  const always = '推荐至首页 置顶至首页 推荐至精选';

  test.each<[AdminSheet, object, string]>([
    ['post', {}, `APP全站推送 ${always} 删除该帖`],
    ['post', { type: 2 }, `APP全站推送 跪求帮忙列表中移除 人气列表中移除 ${always} 推荐到邀请回答 删除该帖`],
    ['post', { type: 3, topic: [{ id: 1 }] }, `APP全站推送 ${always} 推荐至问题热门 推荐至话题 删除该帖`],
    ['post', { type: 14, recommend_medicine: 1 }, `APP全站推送 ${always} 取消用药帖子推荐 删除该帖`],
    ['topic', { topic_topping: 1 }, '推荐至话题 取消话题置顶 推荐至精选 删除该帖'],
    [
      'case',
      { school_id: 1, school_recommend: 1 },
      '推荐至首页 置顶至首页 取消推荐至小组 置顶至小组 推荐至精选',
    ],
    ['group', { choice_recommend: 1 }, '取消推荐到精选 删除'],
  ])('%s, for %j', async (sheet, json, rows) => {
    expect(await choose(sheet, json)).toBe(rows);
  });

  test.each<[AdminSheet, string, object[]]>([
    ['post', '推荐至首页', [{ isRecommend: true }]],
    ['case', '置顶至小组', [{ isCircleTop: true }]],
    ['compact', '推荐到精选打卡', [{ isGoodDaka: true }]],
    ['post', 'APP全站推送', []],
  ])('%s: "%s" shows on every page, and a refusal is told', async (sheet, label, announced) => {
    await choose(sheet, {}, label);
    expect(changes).toMatchObject(announced);
    backend().troubles.set('refused');
    await choose(sheet, {}, label);
    expect(changes).toHaveLength(announced.length);
    await waitFor(() => expect(notice.get()).toMatchObject({ kind: 'text', text: BUSY_MESSAGE }));
  });

  test.each([
    ['APP全站推送', '/post/push-global'],
    ['跪求帮忙列表中移除', '/post/remove-qaq'],
    ['人气列表中移除', '/post/remove-hot'],
  ])('ask before "%s", which cannot be taken back', async (label, path) => {
    await choose('question', {}, label, false);
    expect(sent()).toEqual([]);
    await choose('question', {}, label);
    expect(sent()).toEqual([path]);
  });

  test('pin in topic and check-in, each by its own flag', async () => {
    await choose('topic', { topic_topping: 1 }, '取消话题置顶');
    expect(sent().toSorted()).toEqual(['/post/cancel-topping', '/post/topping']);
    expect(shown()).toMatchObject({ isTopicTop: false, isDakaTop: true });
  });

  test('send nothing for the topic of a post without one', async () => {
    await choose('topic', {}, '推荐至话题');
    expect(sent()).toEqual([]);
  });
});
