import { screen } from '@testing-library/react-native';

import { appObject } from '@/platform/appObject';
import { host } from '@/platform/host';
import { back, currentPage, open } from '@/platform/navigation';
import { tabBadges } from '@/platform/navigation/tabBadges';
import { loginCurrentUserToChat } from '@/utils/IMService';
import { messagesPushQuery } from '@/utils/notifications/pushQueries';
import { backend, showPage, signIn } from '@testing/app';
import { onlyList } from '@testing/lists';
import { dragIn, goBack, happen, move, pass, sentTo, tap } from '@testing/steps';

const TAB = '/pages/tabbar/messages';

beforeEach(async () => {
  jest.useFakeTimers();
  await signIn();
  await loginCurrentUserToChat();
});

afterEach(() => jest.restoreAllMocks());

test('a peer without a face is looked up once, however often the list reloads', async () => {
  await showPage(TAB);
  await happen(() => hostStandIn.emit('EventIMConversationChanged', []));
  for (const words of ['陈一舟', '[图片]', '未知消息']) expect(screen.getByText(words)).toBeVisible();
  expect(sentTo('/user/profile')).toEqual([{ user_id: '3' }]);
});

test('conversations come page by page, outlast a failure, and page anew after a reload', async () => {
  await showPage(TAB);
  await happen(() => hostStandIn.addConversations(120));
  jest.spyOn(host, 'getConversationList').mockResolvedValueOnce({ code: 500 });
  await happen(onlyList().onEndReached);
  expect(onlyList().data).toHaveLength(100);
  await happen(onlyList().onEndReached);
  expect(onlyList().data).toHaveLength(124);

  const asked = hostStandIn.callsOf('getConversationList').length;
  await happen(onlyList().onEndReached);
  expect(hostStandIn.callsOf('getConversationList')).toHaveLength(asked);
  await happen(() => hostStandIn.emit('EventIMConversationChanged', []));
  await happen(onlyList().onEndReached);
  expect(onlyList().data).toHaveLength(124);
});

test('after a failed chat login the conversations come once the member returns to the tab', async () => {
  await signIn('admin');
  await loginCurrentUserToChat();
  await signIn();
  backend().troubles.set('refused', { path: '/im/sig', once: true });
  await showPage(TAB);
  expect(onlyList().data).toEqual([]);
  await move(() => open('/pages/official/index'));
  await goBack();
  expect(onlyList().data).not.toEqual([]);
});

test('notices that were refused at first come once a finger drags', async () => {
  appObject.totalMsgCount = undefined;
  backend().troubles.set('refused', { path: '/config/un-read', once: true });
  await showPage(TAB);
  expect(tabBadges.get()[TAB]).toBeUndefined();
  await happen(() => dragIn(TAB));
  expect(tabBadges.get()[TAB]).toBe('5');
});

test('notices that are on their way are not asked for again at every drag', async () => {
  appObject.totalMsgCount = undefined;
  await showPage('/pages/official/index');
  backend().troubles.set('silent', { path: '/config/un-read' });
  await move(() => open(TAB));
  const asked = sentTo('/config/un-read').length;
  await happen(() => dragIn(TAB));
  expect(sentTo('/config/un-read')).toHaveLength(asked);
});

test('a notice that was read leaves the badge, and the closed banner is back at the next show', async () => {
  hostStandIn.set({ pushPermission: 0 });
  await showPage(TAB);
  await happen(() => host.closeModal('NotificationModal'));
  expect(tabBadges.get()[TAB]).toBe('5');
  await tap('关闭提示');
  expect(screen.queryByText('去开启')).toBeNull();
  await tap('问答消息');
  await pass(500);
  await happen(back);
  expect(tabBadges.get()[TAB]).toBe('4');
  expect(screen.getByText('去开启')).toBeVisible();
});

test.each([
  ['redPack', '/pages/messages/index'],
  ['follow', TAB],
])('a push of type %s leads to %s', async (type, path) => {
  await showPage(TAB);
  await happen(() => messagesPushQuery.tell({ type }));
  await pass(1000);
  expect(currentPage().path).toBe(path);
});
