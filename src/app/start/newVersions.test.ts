import { appObject } from '@/platform/appObject';
import { open } from '@/platform/navigation';
import { VE } from '@/platform/storage';
import { settle, showPage, signIn } from '@testing/app';
import { goBack, move, pass } from '@testing/steps';

import { handleNewVersion, markClientVersion } from './newVersions';

test.each([
  ['forced', { isForce: true }, '2.0.168', 'certified', true, undefined],
  ['forced, without a mobile number', { isForce: true }, '2.0.168', 'noMobile', false, undefined],
  ['after an update of the host app', {}, '2.0.167', 'certified', true, true],
  ['at the first launch', { isForce: false }, undefined, 'certified', true, true],
  ['at the first launch, without a mobile number', {}, undefined, 'noMobile', false, true],
  ['with the same host app as last time', {}, '2.0.168', 'certified', false, true],
  ['without a payload', undefined, undefined, 'certified', false, undefined],
] as const)('a new layer, %s', async (_, notice, marked, account, prompts, isReadyToUpdate) => {
  await signIn(account);
  await VE.setStorage('MarkedClientVersion', marked);
  await handleNewVersion(notice, markClientVersion());
  await settle();
  expect(hostStandIn.callsOf('showModal')).toEqual(prompts ? [['NewRNVersionModal', {}]] : []);
  expect(appObject.isReadyToUpdate).toBe(isReadyToUpdate);
  expect(await VE.getStorage('MarkedClientVersion')).toBe('2.0.168');
});

test('the prompt waits for a chat in which the member may be writing, also while another page covers it', async () => {
  jest.useFakeTimers();
  await signIn();
  await showPage('/pages/official/index');
  await move(() => open('/pages/messages/c2c-message', { userId: 1 }));
  await move(() => open('/pages/official/index'));
  void handleNewVersion({ isForce: true }, markClientVersion());
  await goBack();
  await pass(5000);
  expect(hostStandIn.callsOf('showModal')).toEqual([]);
  await goBack();
  await pass(1000);
  expect(hostStandIn.callsOf('showModal')).toHaveLength(1);
});
