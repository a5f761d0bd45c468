import { fireEvent, screen } from '@testing-library/react-native';

import { settings } from '@/base/settings';
import { notice } from '@/platform/dialogs';
import { currentPage } from '@/platform/navigation';
import { VideoPlayer } from '@/platform/video';
import { store } from '@/store';
import { postIds, topicIds } from '@preview/backend/seed/ids';
import { videos } from '@preview/backend/seed/media';
import { PostType } from '@preview/backend/world/posts';
import { backend, showPage, signIn } from '@testing/app';
import { seededPost } from '@testing/backend';
import { pass, sentTo, tap } from '@testing/steps';

const FURTHER = '先看病人，再看波形。';

const countOf = (label: string) => screen.queryAllByRole('button', { name: label }).length;

async function openVideo(query: number | string) {
  await showPage(`/pages/post/long-video?${typeof query === 'number' ? `postId=${query}` : query}`);
  await pass();
}

beforeEach(async () => {
  jest.useFakeTimers();
  await signIn('uncertified');
});

afterEach(() => jest.useRealTimers());

test('a scanned course video shows its group, further videos and all admirers', async () => {
  await openVideo(`scene=p%3D${postIds.courseVideo}&postId=1`);
  expect(screen.getByText('9476次播放')).toBeVisible();
  expect(screen.getByText('进入小组')).toBeVisible();
  expect(screen.getByText(FURTHER)).toBeVisible();
  expect(screen.getAllByText('赞赏了作者')).toHaveLength(4);
  expect(sentTo('/posts/more-video')).toEqual([{ tag_id: '31', post_id: `${postIds.courseVideo}` }]);

  await tap(backend().world.topics.get(topicIds.ecg)?.title ?? '');
  expect(currentPage()).toMatchObject({ path: '/pages/topic/detail', query: { topicId: `${topicIds.ecg}` } });
});

test.each([
  ['', 0],
  ['scene=x%3D1&postId=1016', 0],
  ['postId=404', 1],
])('"%s" leaves the page empty and silent', async (query, requests) => {
  await openVideo(query);
  expect(sentTo('/post/detail')).toHaveLength(requests);
  expect(screen.queryByText('有爱互动，说点好听的～')).toBeNull();
  expect(notice.get()).toBeUndefined();
});

test('an uncertified member likes, collects and unfollows; counts stay whole', async () => {
  seededPost(postIds.courseVideo).otherLikes = 999;
  await openVideo(postIds.courseVideo);
  await tap('点赞');
  expect(screen.getByLabelText('点赞')).toHaveTextContent('1000');
  await tap('收藏');
  expect(notice.get()).toMatchObject({ kind: 'success', text: '收藏成功' });
  await tap('已关注');
  expect(screen.getByText('+ 关注')).toBeVisible();
  expect(hostStandIn.callsOf('getPushPermission')).toHaveLength(1);
});

test('a like stores its reward', async () => {
  await openVideo(postIds.rewarding);
  await tap('点赞');
  expect(store.getState().wallet.dakaMoney).toBeGreaterThan(0);
});

test('a change asks for the further videos again, and an empty answer keeps them', async () => {
  await openVideo(postIds.courseVideo);
  for (const post of backend().world.posts.values()) delete post.more.tag_id;
  await tap('点赞');
  expect(sentTo('/posts/more-video')).toHaveLength(2);
  expect(sentTo('/post/reward-list')).toHaveLength(2);
  expect(sentTo('/circle/detail')).toHaveLength(1);
  expect(screen.getByText(FURTHER)).toBeVisible();
});

test.each([
  ['a course video', postIds.courseVideo, false, { 评论: 1, 收藏: 1, 分享: 1, 赞赏: 1 }],
  ['a course video under review', postIds.courseVideo, true, { 评论: 1, 收藏: 1, 分享: 1, 赞赏: 0 }],
  ['a knowledge video', postIds.knowledgeVideo, false, { 评论: 2, 收藏: 2, 分享: 2, 赞赏: 1 }],
  [
    'a recommended one under review',
    postIds.featuredKnowledgeVideo,
    true,
    { 评论: 1, 收藏: 2, 分享: 2, 赞赏: 1 },
  ],
  ['an audio post', postIds.audio, false, { 评论: 1, 收藏: 1, 分享: 1, 赞赏: 0 }],
])('the tools of %s', async (_, id, isUnderReview, counts) => {
  backend().switches.set('checkVersion', isUnderReview);
  await openVideo(id);
  expect(Object.fromEntries(Object.keys(counts).map((label) => [label, countOf(label)]))).toEqual(counts);
});

test.each([
  [postIds.courseVideo, PostType.plain, 'longVideo', 'post'],
  [postIds.knowledgeVideo, PostType.knowledge, 'post', 'post'],
  [postIds.knowledgeVideo, PostType.experience, 'post', 'experience'],
] as const)(
  'video %d of type %d is shared as "%s" with the picture "%s"',
  async (id, type, kind, picture) => {
    seededPost(id).type = type;
    await openVideo(id);
    await tap('分享');
    expect(hostStandIn.callsOf('wechatShareMiniApp')).toEqual([
      [
        {
          title: seededPost(id).content,
          path: `/pages/tabbar/home?type=${kind}&id=${id}`,
          thumbImageUrl: settings.shareThumbnails[picture],
        },
      ],
    ]);
  },
);

test('an audio post has neither player nor author, reloads the profile and asks for certification', async () => {
  backend().world.comments.clear();
  seededPost(postIds.audio).media = [videos.lesson];
  await openVideo(postIds.audio);
  expect(screen.queryByLabelText('播放视频')).toBeNull();
  expect(screen.queryByText(/关注/)).toBeNull();
  expect(sentTo('/posts/more-video')).toMatchObject([{ tag_id: '' }]);

  const before = sentTo('/user/profile').length;
  await tap('点赞');
  expect(sentTo('/user/profile')).toHaveLength(before + 1);

  await tap('评论空空，快来抢沙发～');
  expect(screen.getByText('创建名片')).toBeOnTheScreen();
});

test.each([
  [videos.upright, 9 / 16],
  [{ ...videos.upright, width: undefined }, 16 / 9],
])('the player takes the shape of its video, or else 16:9 (%#)', async (video, aspectRatio) => {
  seededPost(postIds.courseVideo).media = [video];
  seededPost(postIds.knowledgeVideo).media = [];
  await openVideo(postIds.courseVideo);
  expect(screen.UNSAFE_getByType(VideoPlayer).props.style).toEqual({ aspectRatio });
  expect(screen.getByText(FURTHER)).toBeVisible();
});

test('the end of the page asks for the next page of comments', async () => {
  await openVideo(postIds.experience);
  fireEvent(screen.getByTestId('comments'), 'endReached');
  await pass();
  expect(sentTo('/post/comment').map(({ page }) => page)).toContain('2');
});
