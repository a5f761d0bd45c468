/*
 * Checks which words a member sees when something asked of the server is refused, goes unanswered
 * or succeeds. The page is an empty view, so whatever text the screen shows is the message.
 */
import { act, screen } from '@testing-library/react-native';
import { View } from 'react-native';

import { toast } from '@/platform/dialogs';
import { backend, show, signIn } from '@testing/app';
import { pass } from '@testing/steps';

import { Api } from './api';
import { accepted, attempt } from './response';

const NO_WORDS = '网络异常，请稍后重试';
const join = () => Api.addCircle({ id: '1' });

beforeEach(async () => {
  jest.useFakeTimers();
  await signIn();
  await show(<View />);
});

afterEach(() => jest.useRealTimers());

const refuse = (message: string) => backend().troubles.set('refused', { message });
/**
 * The query throws when two texts match, so a case also fails if the member is told twice.
 */
const told = () => screen.queryByText(/./)?.props.children;

// A row has its title, the trouble to prepare, the request to run and the words expected;
// undefined stands for no message.
test.each<[string, () => unknown, () => unknown, string | undefined]>([
  ["the server's words", () => refuse('小组已满'), () => attempt(join()), '小组已满'],
  ['that there is no network for a refusal without words', () => refuse(''), () => attempt(join()), NO_WORDS],
  [
    'so for a response that is no JSON',
    () => backend().troubles.set('html'),
    () => attempt(join()),
    NO_WORDS,
  ],
  [
    "the page's words alone",
    () => refuse('小组已满'),
    async () => (await attempt(join())) && toast('加入失败'),
    '加入失败',
  ],
  [
    'a refusal that the page tells itself',
    () => refuse('小组已满'),
    async () => accepted(await join()),
    '小组已满',
  ],
  ['nothing of a success', () => {}, () => attempt(join()), undefined],
  [
    'nothing of a question',
    () => refuse('不行'),
    () => attempt(Api.datumSearch({ name: '', page: 1 })),
    undefined,
  ],
])('a member is told %s', async (_, prepare, run, words) => {
  prepare();
  act(() => void run());
  await pass(1);
  expect(told()).toBe(words);
});

test('whoever logs in meanwhile is told nothing', async () => {
  backend().troubles.set('silent', { path: '/check-info/user-add' });
  act(() => void attempt(join()));
  await pass();
  // The request is still open at this login. `sendAsked` has kept the id of whoever asked, and
  // compares it before it tells of the failure.
  await signIn('main');
  await pass(40_000);
  expect(told()).toBeUndefined();
});
