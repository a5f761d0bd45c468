/*
 * Runs fetchStartInfo against a simulated backend and checks both the requests it sends and what
 * it leaves in appObject. The cases are a signed-in start, a scene taken from the current page's
 * query, a start without a token, and failing answers. Apart from the one without a token, the
 * tests sign in first, since the configuration is requested only with a token.
 */
import { act, renderHook } from '@testing-library/react-native';

import { delay } from '@/base/delay';
import { appObject } from '@/platform/appObject';
import { ensureAnonymousAccount } from '@/utils/account/anonymousAccount';
import { useGlobalConfig } from '@/utils/startInfo';
import { backend, showPage, signIn } from '@testing/app';

import { fetchStartInfo } from './fetchStartInfo';

const paths = () => backend().requests.map(({ path }) => path.replace('/api/1.0', ''));

test('what start-up fetches reaches a page that is already open', async () => {
  await signIn();
  backend().switches.set('followsOfficialAccount', true);
  // The hook is mounted before the fetch, so the value can only arrive by a later update.
  const { result } = renderHook(useGlobalConfig);
  expect(result.current).toBeUndefined();
  await act(fetchStartInfo);
  expect(result.current?.datumUploadMaxPrice).toBeGreaterThan(0);
  expect(appObject.officialStatus).toBe(1);
  expect(appObject.feedbackList?.map(({ id }) => id)).toEqual([1, 2, 3]);
});

test.each([
  ['', { scene: '', is_spider: '0' }],
  ['?scene=1129', { scene: '1129', is_spider: '1' }],
])('a start with the query %p asks for the configuration with %j', async (query, sent) => {
  await signIn();
  await showPage(`/pages/login/agreement${query}`);
  await fetchStartInfo();
  expect(backend().requests.find(({ path }) => path.endsWith('/config/global'))?.query).toMatchObject(sent);
});

test('without a token there is no configuration, and the rest waits for one', async () => {
  const fetching = fetchStartInfo();
  // 150 ms outlasts the 100 ms head start, so the empty list shows that the requests wait for a
  // token, not for the delay.
  await delay(150);
  expect(paths()).toEqual([]);
  await ensureAnonymousAccount();
  await fetching;
  expect(paths().toSorted()).toEqual([
    '/app/create-user',
    '/config/un-read',
    '/feedback/list',
    '/user/follow-account',
  ]);
});

test.each([
  ['refused', { feedbackList: [], officialStatus: null }],
  ['html', { feedbackList: [] }],
] as const)('a backend in trouble (%s) leaves %j', async (trouble, left) => {
  await signIn();
  backend().troubles.set(trouble);
  // Comparing the whole object with this copy also shows that fields outside `left` keep their
  // values, such as officialStatus in the html case.
  const before = { ...appObject };
  await fetchStartInfo();
  expect(appObject).toEqual({ ...before, ...left });
});
