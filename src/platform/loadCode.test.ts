/*
 * Checks that `loadCode` turns a module's fatal error into a rejection and puts the global handler
 * back afterwards. The fake loader reports the error to that handler and still resolves, with an
 * empty module.
 */
import { loadCode } from './loadCode';
import { codeOf } from './navigation/code';

test('a module that throws while it loads rejects, also at the next try, and the app lives on', async () => {
  const endApp = jest.fn();
  let handler: (error: Error) => void = endApp;
  Object.assign(globalThis, {
    ErrorUtils: {
      getGlobalHandler: () => handler,
      setGlobalHandler: (next: typeof handler) => (handler = next),
    },
  });
  const emptyModule = async () => ({ default: undefined });
  function firstImport() {
    handler(new Error('Cannot find native module'));
    return emptyModule();
  }

  await expect(loadCode(firstImport)).rejects.toThrow('Cannot find native module');
  await expect(codeOf(firstImport as never).load()).rejects.toThrow('Cannot find native module');
  // Nothing is reported this time, so the undefined export alone gives the failure away.
  await expect(loadCode(emptyModule)).rejects.toThrow('failed to load');
  await expect(loadCode(async () => ({ default: 1 }))).resolves.toEqual({ default: 1 });
  expect(endApp).not.toHaveBeenCalled();
  expect(handler).toBe(endApp);
});
