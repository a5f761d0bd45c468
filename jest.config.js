const [untransformed, ...others] = require('jest-expo/jest-preset').transformIgnorePatterns;

const publishedAsModules = [
  '@reduxjs',
  '@shopify/flash-list',
  'dom-serializer',
  'domelementtype',
  'domhandler',
  'domutils',
  'entities',
  'htmlparser2',
  'immer',
  'react-redux',
  'redux',
  'reselect',
];

module.exports = {
  preset: 'jest-expo',
  roots: ['src', 'preview', 'testing'],
  testMatch: ['**/*.test.ts?(x)'],
  setupFilesAfterEnv: ['./testing/setup.ts'],
  moduleNameMapper: {
    '\\.svg$': '<rootDir>/testing/svg.ts',
    '^@/(.*)$': '<rootDir>/src/$1',
    '^@(preview|testing)/(.*)$': '<rootDir>/$1/$2',
  },
  transformIgnorePatterns: [untransformed.replace('(?!', `(?!${publishedAsModules.join('|')}|`), ...others],
};
