import type { ComponentProps } from 'react';

import { NavigationBar } from '@/components/NavigationBar';
import { show, SHOWN_PATH } from '@testing/app';
import { move, tap, tapAndWait } from '@testing/steps';

import { back, currentPage, endOnTab, open, restart, switchTab, useExitQuestion } from '.';
import { openDialog } from '../dialogs';

// The pages around the form are not what is tested.
const mockBlankPage = () => ({ __esModule: true, default: () => null });
jest.mock('@/pages/tabbar/home', () => mockBlankPage());
jest.mock('@/pages/wallet/index', () => mockBlankPage());
jest.mock('@/pages/test-bank/help', () => mockBlankPage());

const HOME = '/pages/tabbar/home';
const WALLET = '/pages/wallet/index';
const HELP = '/pages/test-bank/help';

type Asking = { hasWork?: boolean; ownWays?: 'always' | 'never' };

function Form({ hasWork = true, ownWays }: Asking) {
  useExitQuestion(hasWork, { ownWays });
  return <NavigationBar title="表单" />;
}

const isAsked = () => openDialog.get() !== undefined;
const front = () => currentPage().path;

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const leaving = {
  arrow: () => tap('返回'),
  'back key': () => move(hostStandIn.pressBackKey),
};

test.each<[keyof typeof leaving, ComponentProps<typeof Form>, boolean]>([
  ['arrow', {}, true],
  ['back key', {}, true],
  ['arrow', { hasWork: false }, false],
  ['back key', { hasWork: false }, false],
  ['arrow', { hasWork: false, ownWays: 'always' }, true],
  ['arrow', { ownWays: 'never' }, false],
  ['back key', { ownWays: 'never' }, false],
])('whether the %s of a form with %j asks: %s', async (way, asking, asks) => {
  await show(<Form {...asking} />);
  await leaving[way]();
  expect(isAsked()).toBe(asks);
  if (asks) await tapAndWait('退出');
  expect(front()).toBe(HOME);
});

test.each([
  ['a tab', () => switchTab(HOME), HELP],
  ['a tab at the end of a form', () => endOnTab(HOME), WALLET],
])('%s, reached above a form, asks before it closes that form', async (_, go, kept) => {
  await show(<Form />);
  await move(() => open(WALLET));
  await move(() => open(HELP));
  await move(go);
  await tapAndWait('取消');
  expect(front()).toBe(kept);

  await move(go);
  await tapAndWait('退出');
  expect([front(), isAsked()]).toEqual([HOME, false]);
});

test('a new start of the stack leaves the form open below', async () => {
  await show(<Form />);
  await move(() => open(WALLET));
  await move(() => restart(HELP));
  expect([front(), isAsked()]).toEqual([HELP, false]);
  await move(back);
  expect(front()).toBe(SHOWN_PATH);
});
