import { appObject } from '@/platform/appObject';
import { VE } from '@/platform/storage';
import { settle, signIn } from '@testing/app';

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
