import { outliveErrors } from './outliveErrors';

test('an error outside React is reported, and ends nothing', () => {
  const report = jest.fn();
  let handle = report;
  Object.assign(globalThis, {
    ErrorUtils: {
      getGlobalHandler: () => handle,
      setGlobalHandler: (next: typeof report) => (handle = next),
    },
  });
  outliveErrors();
  const fault = new Error('The answer has no rows');
  handle(fault, true);
  expect(report).toHaveBeenCalledWith(fault, false);
});
