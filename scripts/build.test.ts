/*
 * Runs the build with bundling mocked, to show that missing settings fail it only after both
 * bundles were asked for.
 */
import build from './build';
import { bundleForPhone } from './tools/bundles';

// The build reads each bundle's size, so the mock names a file that exists.
jest.mock('./tools/bundles', () => ({
  PHONES: ['android', 'ios'],
  bundleForPhone: jest.fn(async () => __filename),
}));

test('a build that is not fit for a release writes both bundles, and fails', async () => {
  jest.spyOn(console, 'log').mockImplementation();

  await expect(build()).rejects.toThrow('EXPO_PUBLIC_WECHAT_APP_ID is missing');

  expect(jest.mocked(bundleForPhone).mock.calls).toEqual([
    ['android', 'build/android'],
    ['ios', 'build/ios'],
  ]);
});
