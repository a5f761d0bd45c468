import { act, fireEvent, screen } from '@testing-library/react-native';

import { host } from '@/platform/host';
import { currentPage } from '@/platform/navigation';
import { hasConsent } from '@/utils/account/consent';
import { showPage } from '@testing/app';
import { pass, tap } from '@testing/steps';

import { agreementParagraphs } from './terms/agreementText';

beforeEach(() => jest.useFakeTimers());

async function askForConsent() {
  await showPage('/pages/invite-code/set-username');
  act(() => host.openAgreement());
  await pass();
}

test('"同意" counts at the touch', async () => {
  await askForConsent();
  fireEvent(screen.getByText('同意'), 'pressIn');
  await pass();
  expect([await hasConsent(), hostStandIn.hostedScreens()]).toEqual([true, []]);
  expect(currentPage().path).toBe('/pages/invite-code/set-username');
});

test('the back key is no answer, and "不同意" quits', async () => {
  await askForConsent();
  act(() => hostStandIn.pressBackKey());
  await pass(500);
  await tap('不同意');
  expect(hostStandIn.callsOf('exitApplication')).toHaveLength(1);
  expect(await hasConsent()).toBe(false);
});

test('as a page it leads on to the login', async () => {
  await showPage('/pages/login/hint');
  await tap('同意');
  await pass(500);
  expect(currentPage().path).toBe('/pages/login/index');
});

test.each([
  ['《用户协议》', 'LoginAgreement'],
  ['《隐私政策》', 'LoginPrivate'],
])('%s opens %s above it, whose arrow closes only itself', async (link, name) => {
  await askForConsent();
  await tap(link);
  expect(hostStandIn.hostedScreens()).toEqual(['LoginHint', name]);
  await tap('返回');
  expect(hostStandIn.hostedScreens()).toEqual(['LoginHint']);
});

test('on iOS the titles are no links', async () => {
  hostStandIn.set({ system: 'ios' });
  await askForConsent();
  await tap('《用户协议》');
  expect(hostStandIn.hostedScreens()).toEqual(['LoginHint']);
});

test.each([
  ['?main=1', '/pages/tabbar/home', []],
  ['', '/pages/login/agreement', [['LoginAgreement']]],
])('the arrow of the agreement page "%s" leads to %s', async (query, path, closed) => {
  await showPage(`/pages/login/agreement${query}`);
  expect(new Set(agreementParagraphs).size).toBe(127);
  expect(screen.getByText('十三、变更、通知与争议')).toBeVisible();
  await tap('返回');
  expect([currentPage().path, hostStandIn.callsOf('closeModal')]).toEqual([path, closed]);
});
