import { act, fireEvent, screen } from '@testing-library/react-native';

import { User } from '@/models/User';
import { back, currentPage } from '@/platform/navigation';
import { accounts } from '@preview/accounts';
import { backend, showPage, signIn } from '@testing/app';
import { pass, sentTo, tap } from '@testing/steps';

const MANAGER = '/pages/edit/multi-account/index';
const SEARCH = '/pages/edit/search-user/index';

beforeEach(async () => {
  jest.useFakeTimers();
  await signIn('main');
});

function changeUser(record: object) {
  User.currentUser = User.parseJson({ ...User.currentUser?.toJson(), ...record });
}

async function search(text: string) {
  fireEvent(screen.getByLabelText('搜索'), 'submitEditing', { nativeEvent: { text } });
  await pass();
}

async function agreeTo(words: string) {
  await tap(words);
  await tap('确定');
  await pass(200);
}

const textsLike = (pattern: RegExp) => screen.queryAllByText(pattern).map(({ props }) => props.children);

test.each([
  [MANAGER, 0, false],
  [MANAGER, 2, true],
  [SEARCH, 2, false],
  [SEARCH, 1, true],
])('%s with the right %d stays open: %s', async (path, right, stays) => {
  changeUser({ allow_son_account: right });
  await showPage(path);
  await pass();
  expect(currentPage().path === path).toBe(stays);
  expect(sentTo('/users/son-accounts')).toHaveLength(stays && path === MANAGER ? 1 : 0);
});

test.each([{ pid: 7 }, { personal_auth: 2 }, { allow_son_account: 2 }])(
  '%j may create no account',
  async (record) => {
    changeUser(record);
    await showPage(MANAGER);
    expect(screen.getByText('切回主账号')).toBeVisible();
    expect(screen.queryByText('创建新账号')).toBeNull();
  },
);

test('a new account comes first, and the keyword hides sub-accounts alone', async () => {
  const names = /^高维安|科普号|随访号/;
  await showPage(MANAGER);
  await agreeTo('创建新账号');
  expect(textsLike(names)).toEqual(['高维安', '高维安的子账号3', '骨科科普号', '康复随访号']);
  await search('随访');
  expect(textsLike(names)).toEqual(['高维安', '康复随访号']);
  await agreeTo('康复随访号');
  expect(User.currentUser?.nickName).toBe('康复随访号');
  await pass(1000);
});

test('a new account shows though the list had failed to load', async () => {
  backend().troubles.set('refused', { path: 'GET /users/son-accounts', once: true });
  await showPage(MANAGER);
  await agreeTo('创建新账号');
  expect(screen.getByText('高维安的子账号3')).toBeVisible();
});

test('a new account shows though the response was lost', async () => {
  await showPage(MANAGER);
  backend().troubles.set('halfway', { path: 'POST /users/son-accounts', once: true });
  await agreeTo('创建新账号');
  expect(screen.getByText('高维安的子账号3')).toBeVisible();
});

test('a sub-account returns to the main one, and the layer restarts even if the page is left', async () => {
  await signIn('sub');
  await showPage(MANAGER);
  await tap('骨科科普号');
  expect(textsLike(/提示|当前账号/)).toEqual([]);
  await agreeTo('切回主账号');
  expect(sentTo('/login')).toEqual([{ type: '1', user_id: '' }]);
  expect(hostStandIn.callsOf('relaunch')).toEqual([]);
  act(() => back());
  await pass(1000);
  expect(hostStandIn.callsOf('relaunch')).toHaveLength(1);
  expect(User.currentUser?.id).toBe(String(accounts.main.id));
});

test.each(['refused', 'html'] as const)('a switch that is %s changes nothing', async (trouble) => {
  await showPage(MANAGER);
  backend().troubles.set(trouble, { path: '/login' });
  await agreeTo('骨科科普号');
  await pass(2000);
  expect(sentTo('/login')).toHaveLength(1);
  expect(hostStandIn.callsOf('relaunch')).toEqual([]);
  expect(screen.getByText('当前账号')).toBeVisible();
});

test('the user search shows what its newest text found, and opens the member', async () => {
  await showPage(SEARCH);
  const release = backend().troubles.set('silent', { once: true });
  await search('林');
  await search('周');
  release();
  await pass();
  expect(sentTo('/user/search').at(-1)).toEqual({ page: '1', nickname: '周' });
  await tap('周明远');
  await pass(400);
  expect(currentPage()).toEqual({ path: '/pages/person/mineDetails', query: { userId: '1' } });
});
