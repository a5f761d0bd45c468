import './device';
import AsyncStorage from '@react-native-async-storage/async-storage';
import type * as TestingLibrary from '@testing-library/react-native';

import { fetchFromBackend, forgetBackend } from './backend';
import { installFreshHost } from './host';

jest.mock('@react-native-async-storage/async-storage', () =>
  require('@react-native-async-storage/async-storage/jest/async-storage-mock'),
);

jest.mock('@testing-library/react-native', () => {
  const library = jest.requireActual<typeof TestingLibrary>('@testing-library/react-native');
  library.configure({ asyncUtilTimeout: 20_000 });
  const { withTextCheck } = jest.requireActual<typeof import('./textCheck')>('./textCheck');
  return Object.create(library, { render: { value: withTextCheck(library.render) } });
});

// The stand-ins answer when they are ready, not when a test says `act`.
const reportError = console.error;
console.error = (message, ...details) => {
  if (!String(message).includes('not wrapped in act')) reportError(message, ...details);
};

// The preset's `performance.now` is a mock that records every call, and React calls it for each component.
performance.now = Date.now;

globalThis.fetch = fetchFromBackend;
// Already now, for the modules that ask the host while they load.
installFreshHost();

beforeEach(() => {
  forgetBackend();
  installFreshHost();
});

afterAll(forgetBackend);

// Registered first, so it runs after every other clean-up.
afterEach(() => AsyncStorage.clear());
