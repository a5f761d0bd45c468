/*
 * Follows the certification from choosing a profession, through its form, to the page that comes
 * after it. The helpers build on each other: `openStep1` signs in and opens the first step above a
 * history page, `openForm` goes on to the second, and `fill` answers the items of one profession.
 * The tests then look at the requests sent, the message shown and the page on top. Time is faked,
 * so delays and page transitions pass only through `pass`.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';

import { User } from '@/models/User';
import { back, currentPage, open } from '@/platform/navigation';
import { store } from '@/store';
import { professionActions } from '@/store/profession';
import { type AccountKey, accounts } from '@preview/accounts';
import { backend, showPage, signIn } from '@testing/app';
import { pass, sentTo, tap, type } from '@testing/steps';

/**
 * The page beneath the first step. Landing on it shows that no step of the certification was left
 * on the stack.
 */
const ORIGIN = '/pages/profession/detail';
const STEP_1 = '/pages/profession/index';
const STEP_2 = '/pages/profession/form';
const WORK = '/pages/profession/add-work';
const EDUCATION = '/pages/profession/add-edu';
const DONE = '完成（2/2）';

beforeEach(() => jest.useFakeTimers());

/**
 * For taps that open or close a page: the wait covers the transition.
 */
async function go(words: string) {
  await tap(words);
  await pass(400);
}

async function openStep1(account: AccountKey, actionType = '0') {
  await signIn(account);
  await showPage(ORIGIN);
  act(() => {
    // The action type is stored before the first step opens. It later decides where a successful
    // certification leads.
    store.dispatch(professionActions.inputActionAfterCard(actionType));
    open(STEP_1);
  });
  await pass(400);
}

async function openForm(profession: string, account: AccountKey = 'uncertified', actionType = '0') {
  await openStep1(account, actionType);
  await tap(profession);
  await go('下一步（1/2）');
}

/**
 * The last character is left out of the typed text, so 云川医科大学 is searched as 云川医科大. The full name
 * then matches the result alone and not the input as well. The half second gives the search time
 * to run.
 */
async function searchAndPick(label: string, hint: string, name: string) {
  await go(label);
  await type(hint, name.slice(0, -1));
  await pass(500);
  await go(name);
}

/**
 * Keyed by the names of the professions, so a table of cases can both choose a profession and fill
 * its form with one word.
 */
const fill = {
  async 医生() {
    await type('请输入真实姓名', '吴桐');
    await searchAndPick('所在医院', '请输入医院全称', '青禾县人民医院');
    // 科室 opens the tree, the next three words go down to a leaf, and 职称 opens the second list.
    for (const words of ['科室', '临床科室', '内科', '心内科', '职称', '住院医师']) await go(words);
  },
  async 医学生() {
    await type('请输入真实姓名', '吴桐');
    await searchAndPick('学校', '搜索关键字', '云川医科大学');
    for (const words of ['专业', '护理学', '学历', '本科']) await go(words);
  },
  async 其他医务工作者() {
    for (const label of ['真实姓名', '单位名称', '职位']) await type(`请输入${label}`, label);
  },
};

async function certifyAsDoctor() {
  await openForm('医生');
  await fill.医生();
  await tap(DONE);
}

test('without a mobile number the first step gives way to the phone login', async () => {
  await openStep1('noMobile');
  await pass(400);
  expect(currentPage()).toEqual({ path: '/pages/login/input-phone', query: { type: '1' } });
  // Going back reaches the origin and not the first step, so the login took that step's place
  // instead of lying on top of it.
  act(() => back());
  expect(currentPage().path).toBe(ORIGIN);
});

test('nothing goes on before a profession is chosen and every item is answered', async () => {
  await openStep1('uncertified');
  await go('下一步（1/2）');
  expect(currentPage().path).toBe(STEP_1);
  await tap('医生');
  await go('下一步（1/2）');
  await type('请输入真实姓名', '吴桐');
  await tap(DONE);
  expect(screen.getByText('请补全信息')).toBeVisible();
  expect(sentTo('/user-auth')).toEqual([]);
  // One request in all: the tap without a profession did not ask for a form.
  expect(sentTo('/auth-form')).toEqual([{ role_type_id: '1' }]);
});

test('a tap that comes before the form sends nothing', async () => {
  // Holds the form back until `answer` is called. The same tap afterwards reports missing answers,
  // which shows that it was ignored before for want of the form.
  const answer = backend().troubles.set('silent', { path: '/auth-form' });
  await openForm('医生');
  await tap(DONE);
  expect(sentTo('/user-auth')).toEqual([]);
  answer();
  await pass();
  await tap(DONE);
  expect(screen.getByText('请补全信息')).toBeVisible();
});

test('the certification is not saved as a work entry while the work form is on its way', async () => {
  // The form of the work entry stays unanswered, so that page is open with the certification's
  // answers in the store and no items of its own.
  backend().troubles.set('silent', { path: '/experience/form' });
  await certifyAsDoctor();
  await pass(1000);
  await pass(1000);
  await tap('保存');
  expect(sentTo('/experience')).toEqual([]);
});

// Type 0 goes by the profession: work for a doctor, education for a student. Types 1 and 2 name
// the page themselves, so they are paired here with the profession that would lead to the other
// one. The last two values name no page and lead back to the origin.
test.each([
  ['0', '医生', WORK],
  ['0', '医学生', EDUCATION],
  ['1', '医学生', WORK],
  ['2', '医生', EDUCATION],
  ['5', '医生', ORIGIN],
  ['null', '医学生', ORIGIN],
] as const)('action type %s leads a certified %s to %s', async (actionType, profession, path) => {
  await openForm(profession, 'uncertified', actionType);
  await fill[profession]();
  await tap(DONE);
  expect(screen.getByText('认证成功')).toBeVisible();
  expect(User.currentUser?.hasProfession).toBe(true);
  // The move comes 1000 ms after the success: at 999 the form is still on top, and 401 more cover
  // the last millisecond and the transition.
  await pass(999);
  expect(currentPage().path).toBe(STEP_2);
  await pass(401);
  expect(currentPage().path).toBe(path);
});

test('picked answers go as their ids, with the hidden mobile number, and only once', async () => {
  await certifyAsDoctor();
  // The second tap on the button, after the one in `certifyAsDoctor`; the list below still holds a
  // single request.
  await tap(DONE);
  const id = expect.any(Number);
  expect(sentTo('/user-auth')).toEqual([
    {
      role_type: '1',
      real_name: '吴桐',
      hospital_id: id,
      department_id: id,
      job_id: id,
      phone: '13800000104',
    },
  ]);
  expect(backend().world.members.get(accounts.uncertified.id)?.profession).toEqual({
    hospital: '青禾县人民医院',
    department: '心内科',
    job: '住院医师',
  });
});

test('a member with the full account right needs no mobile number; an unreviewed form says so', async () => {
  Object.assign(backend().world.members.get(accounts.noMobile.id) ?? {}, { mayHaveSubAccounts: true });
  await openForm('其他医务工作者', 'noMobile');
  await fill.其他医务工作者();
  await tap(DONE);
  expect(sentTo('/user-auth')).toMatchObject([{ role_type: '6', phone: '' }]);
  expect(screen.getByText('已提交，请等待审核')).toBeVisible();
  // Twice the delay after which a granted certification moves on, so staying here is no matter of
  // timing.
  await pass(2000);
  expect(currentPage().path).toBe(STEP_2);
});

test('a lost network is told, and the same answers can be sent again', async () => {
  // A page of HTML in place of the expected answer is reported like a lost network. `once` lets
  // the second attempt through.
  backend().troubles.set('html', { path: '/user-auth', once: true });
  await certifyAsDoctor();
  expect(screen.getByText('网络异常，请稍后重试')).toBeVisible();
  await tap(DONE);
  expect(screen.getByText('认证成功')).toBeVisible();
});

test('whoever goes back under the toast is taken nowhere else', async () => {
  await certifyAsDoctor();
  act(() => back());
  // Well past the delay of the move, which must not run once its page has been left.
  await pass(3000);
  expect(currentPage().path).toBe(STEP_1);
});

test('the history form starts with the answers, and leaving it leads to where the certification began', async () => {
  await certifyAsDoctor();
  await pass(1000);
  await pass(400);
  expect(screen.getByText('起止时间')).toBeVisible();
  expect(screen.getByText('心内科')).toBeVisible();
  // The back key reaches the origin directly, so both steps have left the stack by the time the
  // work form is open.
  act(() => void hostStandIn.pressBackKey());
  await pass(400);
  expect(currentPage().path).toBe(ORIGIN);
});

test('a profile that does not come after the acceptance is told, and the next tap asks only for it', async () => {
  // Sending the answers and fetching the profile are two requests, and only the second fails.
  // Sending again would hand in an accepted form twice, hence the count of one below.
  backend().troubles.set('html', { path: '/user/profile', once: true });
  await certifyAsDoctor();
  expect(screen.getByText('已提交，但没有取到结果，请重试')).toBeVisible();
  await tap(DONE);
  expect(screen.getByText('认证成功')).toBeVisible();
  expect(sentTo('/user-auth')).toHaveLength(1);
});

describe('the tree of options', () => {
  test('going back shows the level above and leaves the answer as it was', async () => {
    await openForm('医生');
    for (const words of ['科室', '临床科室']) await go(words);
    act(() => back());
    await pass(400);
    // Picking 影像科 sets the answer and closes the tree. The last word opens it once more, so that
    // leaving it without a choice can be checked.
    for (const words of ['医技科室', '影像科', '科室']) await go(words);
    act(() => back());
    await pass(400);
    expect(currentPage().path).toBe(STEP_2);
    expect(screen.getByText('影像科')).toBeVisible();
  });

  test('double taps open and close no page too many', async () => {
    await openForm('医生');
    for (const words of ['科室', '医技科室', '影像科']) {
      const target = screen.getByText(words);
      // Both presses fall into one `act` on the same element, so the second arrives before the
      // first has changed the screen.
      await act(async () => {
        fireEvent.press(target);
        fireEvent.press(target);
      });
      await pass(400);
    }
    expect(currentPage().path).toBe(STEP_2);
    // Each level that was opened has been taken off again; a leftover would show up at the next
    // opening.
    expect(store.getState().profession.listStack).toEqual([]);
  });
});

test('a form that did not load is not sent: the tap asks for it again', async () => {
  // Only the first request for the form fails. The tap then loads it, so the message and the
  // hospital item appear together, while nothing has been sent.
  backend().troubles.set('html', { path: '/auth-form', once: true });
  await openForm('医生');
  await tap(DONE);
  expect(screen.getByText('请补全信息')).toBeVisible();
  expect(sentTo('/user-auth')).toEqual([]);
  expect(screen.getByText('所在医院')).toBeVisible();
});
