/*
 * Walks through a doctor's authentication: the identity check, the practice, then the photo of a
 * certificate. The helpers build on one another, from `reachPractice` through `fillPractice` and
 * `reachCertificate` to `uploadCertificate`, so a test starts at the step it needs with the
 * earlier ones really done. The back key and the chosen photos come in through `hostStandIn`, as
 * events from the native side.
 */
import { act, screen } from '@testing-library/react-native';

import { host } from '@/platform/host';
import { currentPage, open } from '@/platform/navigation';
import { store } from '@/store';
import { professionActions } from '@/store/profession';
import { followOutsideLink } from '@/utils/links/followOutsideLink';
import { accounts } from '@preview/accounts';
import { hospitals } from '@preview/backend/seed/professions';
import { backend, showPage, signIn } from '@testing/app';
import { goBack, move, pass, sentTo, tap, tapAndWait, type } from '@testing/steps';

const PAGE = '/pages/recruit/authentication';
const SUBMIT = '添加专属运营人员完成认证';
/**
 * Has 18 characters, the one length with which the form lets the check be sent.
 */
const ID_NUMBER = '990101199003070011';

const button = (name: string) => screen.getByRole('button', { name });
const pressBackKey = () => act(() => hostStandIn.pressBackKey());

beforeEach(async () => {
  jest.useFakeTimers();
  await signIn();
  // Entered through this page and not directly, so that there is something to return to when the
  // form closes.
  await showPage('/pages/recruit/open');
  await tapAndWait('立即开通招募权限');
});

async function reachPractice() {
  await type('请输入姓名', '李思齐');
  await type('请输入身份证号', ID_NUMBER);
  await tapAndWait('去实名认证');
}

async function fillPractice() {
  await reachPractice();
  // The hospital is put straight into the store; the department and the title are chosen by
  // tapping through their pickers.
  act(() => void store.dispatch(professionActions.setRecruitHospital(hospitals[0])));
  for (const words of ['所在科室', '临床科室', '内科', '心内科', '职称', '主治医师']) await tapAndWait(words);
}

async function reachCertificate() {
  await fillPractice();
  await tap('完成');
}

/**
 * The photos arrive as an event while the album is still open, and the modal closes after that.
 * The final `pass` gives the uploads time to start.
 */
async function pickPhotos(...tempFilePaths: string[]) {
  await tap('点击上传');
  const answer = { moduleName: 'AlbumSelect', event: 'data', data: { tempFilePaths } };
  await act(async () => hostStandIn.emit('EventTransferDataNotification', answer));
  await act(async () => host.closeModal('AlbumSelect'));
  await pass();
}

async function uploadCertificate() {
  await reachCertificate();
  await pickPhotos('/photos/a.jpg');
  await pass();
}

// The number is judged by its length alone here, so x repeated 18 times will do. `Number(isValid)`
// turns the last column into the expected count of requests, 0 or 1.
test.each([
  ['李', 17, false],
  ['李', 19, false],
  ['', 18, false],
  ['李', 18, true],
])('the name "%s" with any %d characters may be verified: %s', async (name, length, isValid) => {
  await type('请输入姓名', name);
  await type('请输入身份证号', 'x'.repeat(length));
  await tap('去实名认证');
  expect(sentTo('/identity-auth/valid')).toHaveLength(Number(isValid));
});

test('the departments are asked for again by the tap that needs them', async () => {
  // Opened anew because the set-up has already been through the form once. The failure then hits
  // the request made on entering, and the tap on 所在科室 has to ask again.
  await showPage('/pages/recruit/open');
  backend().troubles.set('html', { path: '/auth-form', once: true });
  await tapAndWait('立即开通招募权限');
  await reachPractice();
  await tapAndWait('所在科室');
  expect(screen.getByText('临床科室')).toBeVisible();
});

test('the practice goes out once with the three choices, and a refusal keeps the step', async () => {
  await fillPractice();
  expect(currentPage().path).toBe(PAGE);
  backend().troubles.set('refused', { path: '/user-auth', once: true });
  await tap('完成');
  expect(screen.getByText('心内科')).toBeVisible();

  // Keeps the request open during two taps, which must result in one request. The refused attempt
  // above was sent as well, so the comparison below skips it with `slice(1)`.
  const release = backend().troubles.set('silent', { path: '/user-auth' });
  await tap('完成');
  await tap('完成');
  release();
  await pass();
  const { recruitCircle, recruitJob } = store.getState().profession;
  expect(sentTo('/user-auth').slice(1)).toEqual([
    {
      role_type: '1',
      hospital_id: hospitals[0]?.id,
      department_id: recruitCircle?.id,
      job_id: recruitJob?.id,
      phone: accounts.certified.mobile,
    },
  ]);
});

test('the back key walks the steps with all that was entered, and then leaves', async () => {
  await uploadCertificate();
  pressBackKey();
  await tap('完成');
  expect(button(SUBMIT)).toBeEnabled();
  // Going back and forward with an unchanged practice does not send it a second time. The same is
  // checked for the identity further down, where 下一步 leads on without another check.
  expect(sentTo('/user-auth')).toHaveLength(1);

  pressBackKey();
  pressBackKey();
  expect(screen.getByLabelText('请输入身份证号')).toHaveDisplayValue(ID_NUMBER);
  await tap('下一步');
  expect(screen.getByText('心内科')).toBeVisible();
  expect(sentTo('/identity-auth/valid')).toHaveLength(1);

  pressBackKey();
  // A changed name undoes the passed check, so the button asks for verification again where it
  // offered 下一步 before.
  await type('请输入姓名', '李思');
  expect(button('去实名认证')).toBeEnabled();
  pressBackKey();
  await tapAndWait('退出');
  expect(currentPage().path).toBe('/pages/recruit/open');
});

test('a push that leads to a tab asks before it closes a passed identity check', async () => {
  // Opening a tab would close the form beneath it, so the question comes first. 取消 leaves the form
  // where it was, and 退出 lets the link go through.
  const follow = () => move(() => followOutsideLink('/pages/tabbar/messages', 'server'));
  await reachPractice();
  await follow();
  await tapAndWait('取消');
  expect(currentPage().path).toBe(PAGE);
  await follow();
  await tapAndWait('退出');
  expect(currentPage().path).toBe('/pages/tabbar/messages');
});

test('a switch of kind clears the photo, and drops one that is still being uploaded', async () => {
  await uploadCertificate();
  await tap('上传工牌/聘书');
  expect(button(SUBMIT)).toBeDisabled();

  // The second photo is still on its way when the kind changes. Its late answer must not fill the
  // new kind, so the button stays disabled although both uploads were begun.
  const release = backend().troubles.set('silent', { path: '/upload-key' });
  await pickPhotos('/photos/b.jpg');
  await tap('上传职称证主页');
  release();
  await pass();
  expect(sentTo('/upload-key')).toHaveLength(2);
  expect(button(SUBMIT)).toBeDisabled();
});

test('the overlay stays until the last of several uploads has ended, also after another page', async () => {
  await reachCertificate();
  // Holds back one of the two uploads. The other ends and its photo appears, yet the overlay has
  // to stay, so it cannot simply close with the first upload that finishes.
  const release = backend().troubles.set('silent', { path: '/upload-key', once: true });
  await pickPhotos('/photos/a.jpg', '/photos/b.jpg');
  await pass();
  expect(screen.getByLabelText('查看证件照片')).toBeVisible();
  expect(screen.getByText('图片上传中')).toBeVisible();
  await move(() => open('/pages/recruit/problem', { id: 1 }));
  await goBack();
  expect(screen.getByText('图片上传中')).toBeVisible();
  release();
  await pass();
  expect(screen.queryByText('图片上传中')).toBeNull();
});

test('an accepted certificate is not sent again, and the waiting page follows also without a link', async () => {
  await uploadCertificate();
  // Refuses the link throughout, to show that the move to the waiting page depends on the accepted
  // certificate and not on the contact.
  backend().troubles.set('refused', { path: '/config/open-link' });
  await tap(SUBMIT);
  await tap(SUBMIT);
  expect(sentTo('/hp/add-certify')).toEqual([{ certifies_id: [expect.any(Number)] }]);
  // The address inside the query is itself encoded, with `%23` for its `#`; left bare, that
  // character would end the query early.
  expect(sentTo('/config/open-link')).toEqual([
    {
      path: 'pages/tabbar/home',
      query: expect.stringMatching(/^type=web&url=.*%2F%23%2Frecruit%2Fcontact$/),
    },
  ]);
  await pass(2000);
  expect(currentPage().path).toBe('/pages/recruit/auth-tips');
});

test('a page opened meanwhile is not taken away, and the finished form goes when it shows again', async () => {
  await uploadCertificate();
  await tap(SUBMIT);
  // Opened within the two seconds before the form moves on by itself. The move must not replace
  // this page; it waits until the form shows again, and then the form closes to the page below it.
  act(() => void open('/pages/recruit/problem', { id: 1 }));
  await pass(2000);
  expect(currentPage().path).toBe('/pages/recruit/problem');
  pressBackKey();
  await pass(600);
  expect(currentPage().path).toBe('/pages/recruit/open');
});
