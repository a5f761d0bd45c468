/*
 * Checks the store through its public actions: what each sequence changes in its slice, how unread
 * counts reach the badges, what an account change lets go of, and how stored departments come
 * back. Most tests build their own store so that no state leaks between them. The account test
 * uses the shared `store`, because that is the one subscribed to `accountChanged`. The last test
 * renders components to see which of them a dispatch redraws.
 */
import { act, render } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { CheckInReward } from '@/models/CheckInReward';
import { Experience } from '@/models/Experience';
import { ProfessionFormItem } from '@/models/ProfessionFormItem';
import { ProfessionOption } from '@/models/ProfessionOption';
import { TestBank } from '@/models/TestBank';
import { TestChapter } from '@/models/TestChapter';
import { TestItem } from '@/models/TestItem';
import { User } from '@/models/User';
import { appObject } from '@/platform/appObject';
import { host } from '@/platform/host';
import { tabBadges } from '@/platform/navigation/tabBadges';
import { playPhone } from '@/platform/phone';
import { VE } from '@/platform/storage';
import { aUser } from '@testing/records';

import { createAppStore, store, useAppSelector, type AppState } from '.';
import { issuedActions, TABBAR_DESKS_KEY } from './issued';
import { messageActions } from './message';
import { professionActions } from './profession';
import type { Action } from './slice';
import { testBankActions } from './testBank';
import { walletActions } from './wallet';

/**
 * Read in the same tick as the creation, before the stored departments can arrive, so it is the
 * plain initial state.
 */
const start = createAppStore().getState();
/**
 * Read afresh at each call, as the badges live outside the store.
 */
const badge = () => tabBadges.get()['/pages/tabbar/messages'];

/**
 * The item is built from a name alone, and the expected `inputData` shows the answer filed under
 * that name.
 */
const fillIn = (name: string, value: string) =>
  professionActions.inputFormItem({ formItem: ProfessionFormItem.parseJson({ name }), value });
const level = (name: string) => [ProfessionOption.parseJson({ name })];
const reward = (circleId: number, amount: number) => CheckInReward.parseJson({ circleId, amount });
/**
 * Fits both `answerOneTest` and `setTest`, since the latter takes only `testItem` from it.
 */
const choice = (id: number, index: number) => ({
  testItem: TestItem.parseJson({ id }),
  selectedOptionIndex: index,
  selectedOptionIndexes: [index],
});
const bank = TestBank.parseJson({ id: 1 });

// Each row gives a title, the slice concerned, the actions in order and the fields that must
// differ from the start. An empty object means that the slice must end as it began. The stack row
// pops first, to show that an empty stack bears it.
test.each<[string, keyof AppState, Action[], object]>([
  [
    'an answer replaces only its own',
    'profession',
    [fillIn('a', '1'), fillIn('b', '2'), fillIn('a', '3')],
    { inputData: { a: '3', b: '2' } },
  ],
  [
    'going back closes one level',
    'profession',
    [
      professionActions.popListStack(),
      professionActions.pushListStack(level('甲')),
      professionActions.pushListStack(level('乙')),
      professionActions.popListStack(),
    ],
    { listStack: [level('甲')] },
  ],
  [
    'a cleared form forgets the profession',
    'profession',
    [professionActions.editExperience(Experience.parseJson({ role_type: 1 })), professionActions.clear()],
    {},
  ],
  [
    'an entry to edit fills the form',
    'profession',
    [
      professionActions.editExperience(
        Experience.parseJson({
          role_type: 1,
          role_type_name: '医生',
          start_time: '2020年',
          end_time: '至今',
        }),
      ),
    ],
    { profession: { id: 1, name: '医生', icon: '' }, inputBeginDate: '2020年', inputEndDate: '至今' },
  ],
  [
    'each circle has one reward',
    'wallet',
    [reward(7, 1), reward(9, 2), reward(7, 0)].map(walletActions.setDakaInfo),
    { dakaInfo: { 7: reward(7, 0), 9: reward(9, 2) } },
  ],
  [
    'each question has one answer',
    'testBank',
    [choice(1, 0), choice(2, 1), choice(1, 2)].map(testBankActions.answerOneTest),
    { answerCard: { 1: choice(1, 2), 2: choice(2, 1) } },
  ],
  [
    'bank and report outlive a practice',
    'testBank',
    [
      testBankActions.switchBank(bank),
      testBankActions.chooseChapter(TestChapter.parseJson({ id: 2 })),
      testBankActions.answerOneTest(choice(1, 0)),
      testBankActions.setTest(choice(1, 0)),
      testBankActions.setAnswerReport({ test_count: 1 }),
      testBankActions.clearAnswer(),
    ],
    { testBank: bank, answerReport: { test_count: 1 } },
  ],
  [
    'a choice can be taken back',
    'issued',
    [issuedActions.selectCircle({ id: '1', title: '甲' }), issuedActions.selectCircle(undefined)],
    {},
  ],
])('%s', (_, slice, actions, changes) => {
  const fresh = createAppStore();
  for (const action of actions) fresh.dispatch(action);
  // Comparing the whole state also proves that the other slices were left alone. `toEqual` ignores
  // classes and undefined fields, so plain objects can stand for records.
  expect(fresh.getState()).toEqual({ ...start, [slice]: { ...start[slice], ...changes } });
});

// The last column lists the icon calls, one for each dispatch: 2 chats give 2, then 3 notices make
// it 5. Two zeros still give two calls, because an unchanged total is sent as well. Android
// expects none.
test.each([
  ['ios', 2, 3, '5', [[2], [5]]],
  ['ios', 0, 0, '', [[0], [0]]],
  ['android', 2, 3, '5', []],
] as const)(
  'on %s, %p chat messages and %p notices make the badge %p',
  (system, chats, notices, text, iconBadges) => {
    // Set before the dispatches, because the middleware looks at the platform each time it runs.
    playPhone(system);
    // Spying again on a method that is already a spy returns the same one, so the calls of earlier
    // rows are cleared.
    const setAppBadge = jest.spyOn(host, 'setAppBadge').mockClear().mockReturnValue();
    const fresh = createAppStore();
    fresh.dispatch(messageActions.setImUnreadCount(chats));
    fresh.dispatch(messageActions.setUnreadCount(notices));
    expect(badge()).toBe(text);
    expect(setAppBadge.mock.calls).toEqual(iconBadges);
  },
);

test('an unchanged count does not redraw the tab bar', () => {
  const fresh = createAppStore();
  fresh.dispatch(messageActions.setUnreadCount(3));
  const drawn = tabBadges.get();
  fresh.dispatch(messageActions.setUnreadCount(3));
  // Identity, not equality: a new object with the same contents would notify whoever watches the
  // badges.
  expect(tabBadges.get()).toBe(drawn);
});

test.each([
  ['a switch', aUser({ id: '2' })],
  ['a logout', undefined],
])("%s lets go of the member's answers, rewards and counts; a profile edit does not", (_, next) => {
  // Signed in before anything is dispatched, since the account change would empty the slices
  // again.
  User.currentUser = aUser({ id: '1' });
  for (const action of [fillIn('a', '1'), walletActions.setDakaMoney(2), messageActions.setUnreadCount(3)])
    store.dispatch(action);
  // This count is kept outside the store, so the reset action alone would not clear it.
  appObject.commentMsgCount = 3;

  // The same id with another nickname is still the same member, so the values must survive.
  User.currentUser = aUser({ id: '1', nickName: '新名' });
  expect([badge(), store.getState().wallet.dakaMoney]).toEqual(['3', 2]);

  User.currentUser = next;
  // Holds for the whole state because only slices that reset on an account change were filled.
  expect(store.getState()).toEqual(start);
  expect([badge(), appObject.commentMsgCount, appObject.totalMsgCount]).toEqual(['', 0, '0']);
});

// In the second row the choice is itself an empty list. It still wins, because the slice compares
// by identity with its initial array and not by length.
test.each([
  ['are there after a launch', [], [{ id: 1, title: '心内科' }]],
  ['give way to a choice made meanwhile', [issuedActions.selectDesksOfTabbar([])], []],
])("the case tab's stored departments %s", async (_, actions, expected) => {
  // Stored before the store is created, as the read starts with the creation.
  await VE.setStorage(TABBAR_DESKS_KEY, [{ id: 1, title: '心内科' }]);
  const fresh = createAppStore();
  // Dispatched without awaiting anything, so the choice lands before the stored list does.
  for (const action of actions) fresh.dispatch(action);
  // A timer runs after the promise callbacks already queued, which gives the read time to end.
  await new Promise((resolve) => setTimeout(resolve));
  expect(fresh.getState().issued.selectedDeskListOfTabbar).toMatchObject(expected);
});

test('a dispatch redraws only the components that select what changed', async () => {
  const drawn = jest.fn();
  function Selecting({ select }: { select: (state: AppState) => unknown }) {
    // Records the selected value at each render, so the calls tell both who was drawn and with
    // what.
    drawn(useAppSelector(select));
    return null;
  }
  const fresh = createAppStore();
  await render(
    <Provider store={fresh}>
      <Selecting select={(state) => state.issued.currentCircleItem?.title} />
      <Selecting select={(state) => state.issued.selectedDeskListOfTabbar} />
      <Selecting select={(state) => state.wallet} />
    </Provider>,
  );
  // Drops the calls of the first render, which draws all three components.
  drawn.mockClear();
  // `void` keeps the dispatched action from becoming the callback's result.
  await act(async () => void fresh.dispatch(issuedActions.selectCircle({ id: '1', title: '心内科' })));
  // One call only: the circle's slice is a new object, but its department list and the wallet keep
  // their references.
  expect(drawn.mock.calls).toEqual([['心内科']]);
});
