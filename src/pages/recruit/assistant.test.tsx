/*
 * Opens the recruitment pages for the assistant, the list of doctors, the review and the patients,
 * and checks what they show and what they send. Tests begin signed in as `main`, whose own
 * assistant has the block of doctors. Data is changed in `backend().world` before a page is shown,
 * and failures are arranged with `troubles.set`, either for one path or for the next request.
 * Several tests go back through the page stack, since the lists below must notice a verdict given
 * above them.
 */
import { screen } from '@testing-library/react-native';

import { currentPage, open, pageAddress } from '@/platform/navigation';
import { STUDENT_ID } from '@preview/backend/seed/members';
import { addMember, findMember } from '@preview/backend/world/members';
import { recruiters } from '@preview/backend/world/recruiters';
import { backend, showPage, signIn } from '@testing/app';
import { listedIds, reachEnd } from '@testing/lists';
import { firstPagesOf, goBack, move, pass, sentTo, tap, tapAndWait } from '@testing/steps';

/**
 * These are member ids and not status codes, although 1 is also the status of an approval. They
 * are used as `drId`, as `userId` and as keys of `recruiters`.
 */
const APPROVED = 1;
const WAITING = 3;
const REJECTED = 10;

beforeEach(async () => {
  jest.useFakeTimers();
  await signIn('main');
});

test("an operator's own assistant has the doctors' block and the line of the own certification", async () => {
  await showPage('/pages/recruit/helper');
  expect(screen.getByText('临江市第一人民医院 · 骨科 · 主任医师')).toBeVisible();
  expect(screen.getByText('医生列表')).toBeVisible();
  expect(screen.queryByText(/查看认证信息|添加专属运营/)).toBeNull();
});

// The words on the assistant's button and the buttons of the review do not follow the same rule.
// The rejected doctor shares 查看认证信息 with the approved one, yet can still be approved in two ways,
// like the one who is waiting.
test.each([
  [APPROVED, '查看认证信息', 0],
  [REJECTED, '查看认证信息', 2],
  [WAITING, '添加专属运营', 2],
])('the assistant of doctor %d leads by "%s" to %d ways of approving', async (drId, words, buttons) => {
  await showPage(`/pages/recruit/helper?drId=${drId}`);
  expect(screen.queryByText('医生列表')).toBeNull();
  await tapAndWait(words);
  expect(screen.getByText(findMember(backend().world, drId).nickname)).toBeVisible();
  expect(screen.queryAllByText(/确认通过/)).toHaveLength(buttons);
});

test("a doctor's name with ?, & and % reaches the assistant whole, and so does the id", async () => {
  // Unescaped, the `&` and `#` would cut the name short in an address, and a bare `%` would spoil
  // the decoding. The id is compared as a string because a page's query holds text.
  const nickName = '许?禾&100%#';
  findMember(backend().world, STUDENT_ID).nickname = nickName;
  await showPage('/pages/recruit/dr-list');
  await tap('未认证');
  await tap(nickName);
  expect(currentPage().query).toMatchObject({ nickName, userSource: '医学生', drId: String(STUDENT_ID) });
});

test.each([
  ['确认通过A', { status: 1, level: 1 }, '通过成功'],
  ['确认通过B', { status: 1, level: 0 }, '通过成功'],
  ['拒绝', { status: -2 }, '拒绝成功'],
])(
  '"%s" is the only verdict sent and goes back, to lists that are asked for anew',
  async (words, verdict, toast) => {
    await showPage('/pages/recruit/dr-list');
    for (const step of ['未认证', '陈一舟', '添加专属运营']) await tapAndWait(step);
    // The first verdict stays unanswered while the other buttons are tapped, so anything sent
    // twice would show up as a second entry in the list below.
    const release = backend().troubles.set('silent', { path: '/hp/update-doctor-status' });
    for (const button of [words, '确认通过A', '拒绝']) await tap(button);
    release();
    await pass();

    expect(sentTo('/hp/update-doctor-status')).toEqual([{ doctor_id: String(WAITING), ...verdict }]);
    expect(screen.getByText(toast)).toBeVisible();
    expect(screen.queryByText(words)).toBeNull();
    // The toast stands on the review page first; the way back follows within this second.
    await pass(1000);
    expect(currentPage().path).toBe('/pages/recruit/helper');
    await goBack();
    // Each digit is the `type` of one list's first page. The first 0123 comes from opening the
    // page with its four lists, the second from the return after the verdict.
    expect(
      firstPagesOf('/hp/doctor-list')
        .map(({ type }) => type)
        .join(''),
    ).toBe('01230123');
  },
);

test.each([
  ['确认通过B', 'one of them less, and skips nobody'],
  ['拒绝', 'the same'],
])('after "%s" a long list of doctors without an approval holds %s', async (verdict) => {
  const { world } = backend();
  const doctors = recruiters(world);
  const add = (memberId: number) =>
    doctors.set(memberId, { memberId, status: 0, isOperator: false, certificates: [] });
  for (let count = 0; count < 35; count++) add(addMember(world, {}).id);
  // Setting a key that a `Map` already has keeps its old place. Deleting it first moves this
  // doctor to the end, which puts them at the head of the newest-first list, where the test can
  // tap them.
  doctors.delete(WAITING);
  add(WAITING);

  await showPage('/pages/recruit/dr-list');
  await tap('未认证');
  for (let page = 2; page <= 3; page++) await reachEnd();
  for (const step of ['陈一舟', '添加专属运营', verdict]) await tapAndWait(step);
  await pass(1000);
  await goBack();
  for (let page = 4; page <= 5; page++) await reachEnd();
  // An approval sets the status to 1, so the doctor leaves this list and all those behind move up
  // by one place; a next page counted from the old length would miss one of them. A rejection sets
  // -2, which the filter keeps, so the list holds the same doctors.
  const waiting = [...doctors.values()].filter(({ status }) => status !== 1).reverse();
  expect(listedIds()).toEqual(waiting.map(({ memberId }) => `${8000 + memberId}`));
});

test('a doctor cannot be judged before their certification has come', async () => {
  // Only the first request for the certification goes wrong. Coming back from another page asks
  // again, and then the two approvals and the rejection make three buttons.
  backend().troubles.set('html', { path: '/user-auth/info', once: true });
  await showPage(`/pages/recruit/information?userId=${WAITING}`);
  expect(screen.queryByText(/确认通过|拒绝/)).toBeNull();
  await move(() => open('/pages/recruit/problem', { id: 1 }));
  await goBack();
  expect(screen.getAllByText(/确认通过|拒绝/)).toHaveLength(3);
});

test('a refused review says why and can be tried again', async () => {
  await showPage(`/pages/recruit/information?userId=${WAITING}`);
  // The refusal applies to one request, so the second tap shows that a failed verdict does not
  // leave the buttons locked.
  backend().troubles.set('refused', { once: true, message: '不行' });
  await tap('拒绝');
  expect(screen.getByText('不行')).toBeVisible();
  await tap('拒绝');
  expect(screen.getByText('拒绝成功')).toBeVisible();
});

test.each([
  ['without a doctor', ''],
  ['for a member who is no operator', `?userId=${WAITING}`],
])('there is no review %s', async (_, query) => {
  await signIn('certified');
  await showPage(`/pages/recruit/information${query}`);
  // Proves that the page has drawn its content; without this the missing 拒绝 would also be true of
  // a blank page.
  expect(screen.getByText('身份证号')).toBeVisible();
  expect(screen.queryByText('拒绝')).toBeNull();
});

test("all five lists load at once, and the rows follow the shown doctor's role, not the viewer's", async () => {
  await showPage(`/pages/recruit/status?drId=${APPROVED}`);
  // All five requests carry the id of the doctor shown, as text. The viewer is an operator but
  // this doctor is not, so the cards offer explanations in place of 查看患者信息.
  expect(firstPagesOf('/hp/patient-list')).toEqual(
    [10000, 10001, 10002, 10003, 10004].map((status) => ({ page: '1', status: `${status}`, user_id: '1' })),
  );
  expect(screen.getByText('全部7')).toBeVisible();
  expect(screen.queryByText('查看患者信息')).toBeNull();

  await tapAndWait('正式筛选失败原因');
  // The link belongs to state 10004, whose explanation in `screeningStates` has the id 4, and that
  // id arrives here as `type`.
  expect(sentTo('/hp/patient-problems')).toEqual([{ type: '4' }]);
  expect(screen.getByText(/^常见原因有：筛选期/)).toBeVisible();
});

test('without the record the tabs count 0 and the rows lead nowhere', async () => {
  // Without a record `isOperator` is `undefined`, and `PatientCard` then draws neither the button
  // nor the link, while the patients themselves still load.
  backend().troubles.set('refused', { path: '/hp/recruit-detail' });
  await showPage('/pages/recruit/status');
  expect(screen.getByText('全部0')).toBeVisible();
  expect(screen.getByText('患者名：王建国')).toBeVisible();
  expect(screen.queryByText(/查看患者信息|什么是/)).toBeNull();
});

// In turn: JSON that is cut off, an array, `null`, and an object whose fields have the wrong
// types.
test.each(['{"name":', '[1]', 'null', '{"name":{},"images_id":"7"}'])(
  'the patient %s has empty fields',
  async (item) => {
    await showPage(pageAddress('/pages/recruit/patient', { item }));
    expect(screen.getByText('男')).toBeVisible();
    expect(screen.queryByText(/undefined|object/)).toBeNull();
    expect(screen.queryByLabelText('查看图片')).toBeNull();
  },
);
