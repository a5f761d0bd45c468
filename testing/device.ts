// Files live in memory, as they do in a browser without cache storage.
jest.mock('@/platform/files', () => ({
  files: jest.requireActual('@/platform/files/index.web').files,
  displayUri: jest.requireActual('@/platform/files/paths').fileAddress,
}));

jest.mock('@/platform/screen', () => ({ lockPortrait: jest.fn() }));
