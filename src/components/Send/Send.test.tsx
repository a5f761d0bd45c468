/*
 * Mounts the form in a small page and checks what becomes of a mail that is accepted, refused,
 * stopped by the address check or sent by the page itself. `sendTo` runs the common steps, and the
 * tests then look at the screen, the recorded requests and the storage.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import { type ComponentProps, useState } from 'react';

import { VE } from '@/platform/storage';
import { REFUSED_EMAIL } from '@preview/backend/seed/ids';
import { backend, settle, show, signIn } from '@testing/app';

import { Send } from '.';

type Props = Partial<ComponentProps<typeof Send>>;

const EMAIL = 'lin@example.com';

/**
 * Holds real state, so the form can hide itself and typed text comes back as its value. The spread
 * stands last, so a test can override any prop.
 */
function DocumentPage(props: Props) {
  const [isShown, setShown] = useState(true);
  const [email, setEmail] = useState('');
  return (
    <Send
      isShowPostModel={isShown}
      setIsShowPostModel={setShown}
      emailString={email}
      setEmailString={setEmail}
      guideDetails={{ id: '12', title: '心衰指南' }}
      {...props}
    />
  );
}

/**
 * A query rather than a get, so that a hidden form gives null instead of throwing.
 */
const field = () => screen.queryByPlaceholderText('填写邮箱地址');
const mails = () => backend().requests.filter(({ path }) => path.includes('mail'));

/**
 * Presses the button twice without waiting in between, so a form that sent twice would show in the
 * counts.
 */
async function sendTo(email: string, props?: Props) {
  await signIn();
  await show(<DocumentPage {...props} />);
  fireEvent.changeText(screen.getByPlaceholderText('填写邮箱地址'), email);
  fireEvent.press(screen.getByText('发送邮件'));
  fireEvent.press(screen.getByText('发送邮件'));
  await settle();
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

// The same id travels as `guide_id` or as `url`. `toMatchObject` also compares the length of an
// array, so a second mail would fail here.
test.each([
  [false, '/api/1.0/datum/send-to-mail', { guide_id: '12', email: EMAIL }],
  [true, '/api/1.0/test-bank/wrong-book/mail', { url: '12', mail: EMAIL }],
])('with isFaultBook %s one mail goes to %s, and the address is kept', async (isFaultBook, path, body) => {
  await sendTo(EMAIL, { isFaultBook });
  expect(await screen.findByText('已发送到邮箱')).toBeVisible();
  expect(mails()).toMatchObject([{ path, body }]);
  expect(field()).toBeNull();
  expect(await VE.getStorage('sendEmailAddress')).toBe(EMAIL);
});

// One case is refused by the backend with its own message; the other gets the form's general text.
// Neither may store the address.
test.each([
  [REFUSED_EMAIL, undefined, '该邮箱无法接收邮件，请换一个试试'],
  [EMAIL, 'html', '交互异常'],
] as const)('a mail to %s that does not go leaves the form open', async (email, trouble, message) => {
  if (trouble) backend().troubles.set(trouble);
  await sendTo(email);
  expect(await screen.findByText(message)).toBeVisible();
  expect(field()).toHaveDisplayValue(email);
  expect(await VE.getStorage('sendEmailAddress')).toBeUndefined();
});

test.each([
  ['', '输入不能为空'],
  ['lin@example', '邮箱格式不正确'],
])('"%s" is not handed to a page that sends by itself', async (email, message) => {
  const handleSend = jest.fn();
  await sendTo(email, { handleSend });
  expect(screen.getByText(message)).toBeVisible();
  expect(handleSend).not.toHaveBeenCalled();
});

test('a page can send by itself', async () => {
  const handleSend = jest.fn();
  await sendTo(EMAIL, { handleSend });
  expect(handleSend).toHaveBeenCalledTimes(1);
  expect(mails()).toEqual([]);
});
