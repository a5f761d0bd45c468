import { act, fireEvent, screen } from '@testing-library/react-native';

import { Post } from '@/models/Post';
import { postCreated } from '@/models/postEvents';
import { Topic } from '@/models/Topic';
import { List } from '@/platform/List';
import { currentPage } from '@/platform/navigation';
import { topicIds } from '@preview/backend/seed/ids';
import { backend, showPage, signIn } from '@testing/app';
import { hostedNow } from '@testing/host';
import { aPost } from '@testing/records';
import { dragIn, happen, pass, sentTo, tap, tapAndWait } from '@testing/steps';

beforeEach(async () => {
  jest.useFakeTimers();
  await signIn();
});

const lists = () => screen.UNSAFE_getAllByType(List).map(({ props }) => props);

const firstPages = (path = '/topic/topic-post-list') => sentTo(path).filter(({ page }) => Number(page) === 1);

describe('the topic page', () => {
  test.each([
    ['', ['135']],
    ['topicId=134', ['134']],
    ['topicId=134&scene=a%3D1%26t%3D131', ['131']],
    ['topicId=134&scene=p%3D1', []],
  ])('with "%s" asks for %j', async (query, ids) => {
    await showPage(`/pages/topic/index?${query}`);
    expect(sentTo('/topic/detail').map((sent) => sent.topic_id)).toEqual(ids);
    expect(screen.getByLabelText('返回')).toBeOnTheScreen();
  });

  test('a tab loads at its first tap, and again at a tap while it is current', async () => {
    await showPage(`/pages/topic/index?topicId=${topicIds.ecg}`);
    for (const name of ['最新', '热门', '热门']) await tap(screen.getByRole('tab', { name }));
    expect(firstPages().map(({ rule }) => rule)).toEqual(['1', '2', '1']);
  });

  test('a refused topic leaves its posts, of which a deleted one goes', async () => {
    backend().troubles.set('refused', { path: '/topic/detail' });
    await showPage(`/pages/topic/index?topicId=${topicIds.ecg}`);
    expect(screen.queryByText('热门')).toBeNull();
    expect(screen.queryByLabelText('参与话题')).toBeNull();
    const [first, ...others] = lists()[0]?.data ?? [];
    act(() => Post.NotifyPostDeleted(first));
    expect(lists()[0]?.data).toEqual(others);
  });

  test('it is shared as a card', async () => {
    await showPage(`/pages/topic/index?topicId=${topicIds.wardWindow}`);
    await tap('分享话题');
    const options = {
      title: '#科室窗外',
      path: '/pages/tabbar/home?type=topic&id=300',
      thumbImageUrl: expect.stringContaining('dawn'),
    };
    expect(hostedNow.get()).toMatchObject([{ name: 'MoreShareButsModel', props: { options } }]);
  });

  test('its button leads to the composer with the topic', async () => {
    await showPage('/pages/topic/index');
    await tapAndWait('参与话题');
    await tapAndWait('视频');
    expect(currentPage()).toMatchObject({
      path: '/pages/create/index',
      query: { type: '1', topicId: '135' },
    });
  });
});

describe('a campaign', () => {
  test.each([
    [topicIds.caseCollection, ['发布病例参与征集']],
    [topicIds.nightKit, ['参与话题']],
    [topicIds.ecg, []],
    [999, []],
  ])('of topic %s offers %j and the way back', async (id, buttons) => {
    await showPage(`/pages/topic/case-index?id=${id}`);
    expect(['发布病例参与征集', '参与话题'].filter((title) => screen.queryByText(title))).toEqual(buttons);
    expect(screen.getByLabelText('返回')).toBeOnTheScreen();
  });

  test('its three lists load at once, and a new post about it heads only "最新"', async () => {
    await showPage('/pages/topic/case-index');
    expect(firstPages().map(({ rule }) => rule)).toEqual(['1', '3', '2']);
    const post = aPost({ topicList: [new Topic().with({ id: '146' })] });
    act(() => postCreated.tell(post));
    act(() => postCreated.tell(aPost()));
    await tap('精选');
    await tap('最新');
    expect(lists().map(({ data }) => data[0] === post)).toEqual([false, false, true]);
  });
});

test.each([
  ['/pages/topic/case-index', ['发布病例参与征集', '创建名片']],
  ['/pages/topic/detail', ['发布', '创建名片']],
  ['/pages/topic/index', ['参与话题']],
])('on %s, %j leads an uncertified member to the certification', async (address, taps) => {
  await signIn('uncertified');
  await showPage(address);
  for (const words of taps) await tapAndWait(words);
  expect(currentPage()?.path).toBe('/pages/profession/index');
});

test('"发布" waits for the topic’s title, which the composer shows', async () => {
  const release = backend().troubles.set('silent', { path: '/topic/detail' });
  await showPage(`/pages/topic/detail?topicId=${topicIds.drawnNotes}`);
  await tap('发布');
  await happen(release);
  const query = { createType: '2', topicId: '276', topicTitle: '手绘医学笔记' };
  expect(currentPage()).toMatchObject({ path: '/pages/create/new-create', query });
});

describe('the activity', () => {
  const ACTIVITY = '/pages/topic/activity';
  const cards = () => screen.queryAllByText(/^# /).map(({ props }) => props.children);

  test('a refused topic has no card', async () => {
    await showPage('/pages/topic/activity?topics=300-999-264');
    await pass();
    expect(cards()).toEqual(['# 科室窗外', '# 我的值班装备']);
  });

  test('a topic without a response costs no other its card, and comes at the next drag', async () => {
    backend().troubles.set('html', { path: '/topic/detail', once: true });
    await showPage(ACTIVITY);
    expect(cards()).toHaveLength(2);
    expect(screen.queryByText('加载中')).toBeNull();
    dragIn(ACTIVITY);
    await pass();
    expect(cards()).toHaveLength(3);
  });

  test.each([
    ['activityId=1', { type: 1, activity_id: '1' }],
    ['', { type: 2, activity_id: '2', topic_id_list: ['264', '276', '300'], img_required: 1 }],
  ])('with "%s" its featured posts are asked for as %j', async (query, sent) => {
    await showPage(`/pages/topic/activity?${query}`);
    fireEvent(screen.getByText('选择以下话题参与活动'), 'layout', {
      nativeEvent: { layout: { height: 500 } },
    });
    await pass();
    expect(firstPages('/topics/post-list')).toMatchObject([sent]);
  });
});
