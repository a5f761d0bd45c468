/*
 * Checks the page table against the route configuration, and the rules by which a move changes the
 * stack of pages. The stack functions take a stack and return one, so the tests compare lists of
 * paths without drawing anything.
 */
import { asAddress } from '@/platform/navigation';
import {
  opened,
  pathOf,
  replaced,
  restarted,
  type Stack,
  startingAt,
  switched,
  wentBack,
} from '@/platform/navigation/stack';

import { registerFrame } from './frame';
import { AppRouteConfig, pageList } from './routeConfig';

describe('the table of pages', () => {
  test('stands in the order of the route configuration, each page under a name of its own', () => {
    const { pages, subPackages } = AppRouteConfig;
    const routed = [
      ...pages,
      ...subPackages.flatMap((folder) => folder.pages.map((page) => `${folder.root}/${page}`)),
    ];
    // The configuration writes paths without the leading slash, so it is cut off here. Order
    // counts in this comparison.
    expect(pageList.map(({ pagePath }) => pagePath.slice(1))).toEqual(routed);
    // A set drops duplicates, so a smaller size means that two pages share a name.
    expect(new Set(pageList.map(({ name }) => name)).size).toBe(pageList.length);
  });

  test.each([
    ['/pages/messages/c2c-message', 'pagesMessagesC2CMessage'],
    ['/pages/clinic/IOSLocalDocumentPreview', 'pagesClinicIosLocalDocumentPreview'],
    ['/pages/create/add-case2', 'pagesCreateAddCase2'],
    ['/pages/illness/searchHistory', 'pagesIllnessSearchHistory'],
  ])('lists %s as %s', (path, name) => {
    expect(pageList.find(({ pagePath }) => pagePath === path)?.name).toBe(name);
  });
});

describe('the moves', () => {
  // The moves treat tabs apart from other pages, and learn which paths are tabs from this
  // registration.
  beforeAll(registerFrame);

  const [home, cases] = ['/pages/tabbar/home', '/pages/tabbar/case'];
  const [wallet, help, login] = ['/pages/wallet/index', '/pages/test-bank/help', '/pages/login/index'];
  const moves = { opened, replaced, restarted, switched };
  // Starts at the first path and opens the others on top. A tab can stand only in first place, as
  // opening one replaces the whole stack.
  const stackOf = ([first, ...rest]: string[]) =>
    rest.reduce<Stack>((stack, path) => opened(stack, asAddress(path)), startingAt(first));

  // A restart keeps the tab at the bottom: `[cases, wallet, wallet]` with help gives `[cases,
  // help]`. From `[login]` there is no tab to keep, so home is put below.
  test.each<[string[], keyof typeof moves, string, string[]]>([
    [[home, wallet], 'opened', wallet, [home, wallet, wallet]],
    [[home, wallet], 'opened', cases, [cases]],
    [[home, login], 'opened', login, [home, login]],
    [[home, wallet], 'replaced', help, [home, help]],
    [[home], 'replaced', wallet, [wallet]],
    [[cases, wallet, wallet], 'restarted', help, [cases, help]],
    [[cases, wallet], 'restarted', login, [login]],
    [[login], 'restarted', help, [home, help]],
    [[cases, wallet], 'restarted', home, [home]],
    [[login], 'switched', cases, [cases]],
    [[home, wallet, help], 'switched', wallet, [home, wallet]],
    [[home, help], 'switched', wallet, [home, help, wallet]],
  ])('%j, %s with %s, is %j', (before, move, path, after) => {
    expect(moves[move](stackOf(before), asAddress(path)).map(pathOf)).toEqual(after);
  });

  test('going back too far stops at the last page', () => {
    // Five steps back from a stack of three must leave one page, never an empty stack.
    expect(wentBack(stackOf([cases, wallet, help]), 5).map(pathOf)).toEqual([cases]);
  });
});
