const preset = require('jest-expo/jest-preset');

const SCRIPTS = '\\.[jt]sx?$';
const [, babelOptions] = preset.transform[SCRIPTS];
const [untransformed, ...others] = preset.transformIgnorePatterns;

const publishedAsModules = ['@reduxjs', '@shopify/flash-list', 'immer', 'react-redux', 'redux', 'reselect'];

module.exports = {
  preset: 'jest-expo',
  roots: ['src', 'preview', 'scripts', 'testing'],
  testMatch: ['**/*.test.ts?(x)'],
  // With a cold cache, the first test of a file also compiles the pages that it opens. On a busy machine that takes minutes.
  testTimeout: 600_000,
  maxWorkers: '50%',
  globalSetup: './testing/midday.ts',
  setupFiles: ['./testing/environment.ts', '@shopify/flash-list/jestSetup.js'],
  setupFilesAfterEnv: ['./testing/setup.ts'],
  transform: {
    [SCRIPTS]: [
      'babel-jest',
      {
        ...babelOptions,
        // Tests run the components as they ship: compiled.
        caller: { ...babelOptions.caller, supportsReactCompiler: true },
        plugins: [require.resolve('./testing/dynamicImport')],
      },
    ],
  },
  moduleNameMapper: {
    '\\.svg$': '<rootDir>/testing/svg.ts',
    '^@/(.*)$': '<rootDir>/src/$1',
    '^@(preview|testing)/(.*)$': '<rootDir>/$1/$2',
  },
  transformIgnorePatterns: [untransformed.replace('(?!', `(?!${publishedAsModules.join('|')}|`), ...others],
};
