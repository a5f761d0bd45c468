import { act, screen } from '@testing-library/react-native';

import { host } from '@/platform/host';
import { List } from '@/platform/List';
import { back, currentPage } from '@/platform/navigation';
import { tabBadges } from '@/platform/navigation/tabBadges';
import { loginCurrentUserToChat } from '@/utils/IMService';
import { messagesPushQuery } from '@/utils/notifications/pushQueries';
import { showPage, signIn } from '@testing/app';
import { pass, sentTo, tap } from '@testing/steps';

const TAB = '/pages/tabbar/messages';

beforeEach(async () => {
  jest.useFakeTimers();
  await signIn();
  await loginCurrentUserToChat();
});

afterEach(() => jest.restoreAllMocks());

const list = () => screen.UNSAFE_getByType(List).props;

async function step(action: () => unknown) {
  act(() => void action());
  await pass();
}

test('a peer without a face is looked up once, however often the list reloads', async () => {
  await showPage(TAB);
  await step(() => hostStandIn.emit('EventIMConversationChanged', []));
  for (const words of ['陈一舟', '[图片]', '未知消息']) expect(screen.getByText(words)).toBeVisible();
  expect(sentTo('/user/profile')).toEqual([{ user_id: '3' }]);
});

test('conversations come page by page, outlast a failure, and page anew after a reload', async () => {
  await showPage(TAB);
  await step(() => hostStandIn.addConversations(120));
  jest.spyOn(host, 'getConversationList').mockResolvedValueOnce({ code: 500 });
  await step(list().onEndReached);
  expect(list().data).toHaveLength(100);
  await step(list().onEndReached);
  expect(list().data).toHaveLength(124);

  const asked = hostStandIn.callsOf('getConversationList').length;
  await step(list().onEndReached);
  expect(hostStandIn.callsOf('getConversationList')).toHaveLength(asked);
  await step(() => hostStandIn.emit('EventIMConversationChanged', []));
  await step(list().onEndReached);
  expect(list().data).toHaveLength(124);
});

test('a notice that was read leaves the badge, and the closed banner is back at the next show', async () => {
  hostStandIn.set({ pushPermission: 0 });
  await showPage(TAB);
  await step(() => host.closeModal('NotificationModal'));
  expect(tabBadges.get()[TAB]).toBe('5');
  await tap('关闭提示');
  expect(screen.queryByText('去开启')).toBeNull();
  await tap('问答消息');
  await pass(500);
  await step(back);
  expect(tabBadges.get()[TAB]).toBe('4');
  expect(screen.getByText('去开启')).toBeVisible();
});

test.each([
  ['redPack', '/pages/messages/index'],
  ['follow', TAB],
])('a push of type %s leads to %s', async (type, path) => {
  await showPage(TAB);
  await step(() => messagesPushQuery.tell({ type }));
  await pass(1000);
  expect(currentPage().path).toBe(path);
});
