import { screen } from '@testing-library/react-native';

import { msgCountUpdated } from '@/models/unreadCounts';
import { appObject } from '@/platform/appObject';
import { back, currentPage, open } from '@/platform/navigation';
import { store } from '@/store';
import { issuedActions } from '@/store/issued';
import { messageActions } from '@/store/message';
import type { AccountKey } from '@preview/accounts';
import { backend, loadNoPageBut, showPage, signIn } from '@testing/app';
import { move, pass, sentTo, tap } from '@testing/steps';

const HUB = '/pages/tabbar/issued';
const COMPOSER = '/pages/create/new-index';
const ASKING = { pageType: '2', isQATabbar: '1' };

loadNoPageBut(HUB);

async function showHub(account?: AccountKey) {
  await signIn(account);
  await showPage(HUB);
  await pass();
}

/** Lets each dialog go, and the next one come. */
async function walk(...steps: string[]) {
  for (const words of steps) {
    await tap(words);
    await pass(300);
    await pass(300);
  }
}

const composersCircle = () => store.getState().issued.currentCircleItem?.title;

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each([
  [['写病例', '请选择', '儿科', '确定'], '/pages/create/add-case2', { id: '13', type: '16' }, undefined],
  [['写经验', '临床经验', '请选择', '儿科', '确定'], COMPOSER, { id: '13', type: '17', pid: '1' }, '儿科'],
  [['写经验', '考研经验'], COMPOSER, { id: '4', type: '17', pid: '2' }, '西医考研'],
  [
    ['提问题', '临床问题', '请选择', '儿科', '确定'],
    COMPOSER,
    { ...ASKING, id: '13', type: '19', pid: '4' },
    '儿科',
  ],
  [['提问题', '考研问题'], COMPOSER, { ...ASKING, id: '4', type: '20', pid: '5' }, '西医考研'],
  [
    ['今日工作', '图文'],
    '/pages/create/index',
    { isNewToDayWorkType: '1', inHome: '1', type: '0' },
    undefined,
  ],
  [
    ['今日工作', '视频'],
    '/pages/create/index',
    { isNewToDayWorkType: '1', inHome: '1', type: '1' },
    undefined,
  ],
  [['回答问题'], '/pages/circle/invite-answer', {}, undefined],
  [['今日工作', '取消'], HUB, {}, undefined],
  [['提问题', '临床问题', '关闭'], HUB, {}, undefined],
])('%p ends at %s', async (steps, path, query, circle) => {
  await showHub();
  await walk(...steps);
  expect([currentPage().path, currentPage().query, composersCircle()]).toEqual([path, query, circle]);
  expect(hostStandIn.hostedScreens()).toEqual([]);
});

test.each(['写病例', '今日工作', '回答问题'])(
  'without a certified profession %s leads to the guide',
  async (entry) => {
    await showHub('uncertified');
    await walk(entry, '创建名片');
    expect(currentPage().path).toBe('/pages/profession/index');
  },
);

test('a double tap and one choice open one composer', async () => {
  await showHub();
  await tap('写经验');
  await walk('写经验', '考研经验');
  expect(sentTo('/circle/detail')).toHaveLength(1);
  await move(back);
  expect(currentPage().path).toBe(HUB);
});

test('a kind whose circle is refused does not inherit that of an earlier post', async () => {
  await showHub();
  store.dispatch(issuedActions.selectCircle({ id: '8', title: '心内科' }));
  await walk('写经验', '求职经验');
  expect([currentPage().path, composersCircle()]).toEqual([COMPOSER, undefined]);
});

test('the late circle of an earlier kind does not replace the newer choice', async () => {
  await showHub();
  const answerAtLast = backend().troubles.set('silent', { path: '/circle/detail', once: true });
  await walk('写经验', '考研经验');
  await move(back);
  await walk('提问题', '执业考试问题');
  await move(answerAtLast);
  expect(composersCircle()).toBe('执业医师备考');
});

test('no circle is asked for above another page', async () => {
  await showHub();
  await walk('写经验');
  await move(() => open('/pages/circle/invite-answer'));
  await walk('临床经验');
  expect(hostStandIn.hostedScreens()).toEqual([]);
});

test('what was refused with the circles comes at the next show; nothing else is asked again', async () => {
  const recover = backend().troubles.set('refused', { path: '/circle-list' });
  await showHub();
  expect(screen.queryByText('写病例')).toBeNull();

  recover();
  await walk('回答问题');
  await move(back);
  expect(sentTo('/posts/tabs').map(({ type }) => type)).toEqual(['2', '3', '4', '1']);
  await walk('写病例', '请选择');
  expect(screen.getByText('心内科')).toBeOnTheScreen();
});

test('the unread notices are counted while it is shown, and the chats stay', async () => {
  const tellTotal = (total: string) => move(() => msgCountUpdated.tell((appObject.totalMsgCount = total)));
  const counters = () => store.getState().message;
  await signIn();
  store.dispatch(messageActions.setImUnreadCount(2));
  appObject.totalMsgCount = '5';
  await showPage(HUB);
  expect(counters()).toEqual({ unreadCount: 5, imUnreadCount: 2 });

  await tellTotal('NaN');
  await walk('回答问题');
  await tellTotal('7');
  expect(counters()).toEqual({ unreadCount: 0, imUnreadCount: 2 });
  await move(back);
  expect(counters().unreadCount).toBe(7);
});
