// The device as tests have it: it agrees to everything, and every function here is a jest mock, so that
// `jest.mocked(putIntoAlbum).mockResolvedValueOnce(false)` makes it refuse. A view of the device is an element
// with the test id given below, whose events a test fires: `fireEvent(getByTestId('scanner'), 'read', text)`.

/** An element that only holds its props. */
function mockView(testID: string) {
  const { createElement } = jest.requireActual<typeof import('react')>('react');
  return (props: object) => createElement('View', { ...props, testID });
}

// Files live in memory, as they do in a browser without cache storage.
jest.mock('@/platform/files', () => ({
  files: jest.requireActual('@/platform/files/index.web').files,
  displayUri: jest.requireActual('@/platform/files/paths').fileAddress,
}));

jest.mock('@/platform/screen', () => ({
  SCREEN_TURNS: true,
  uprightScreen: () => ({ width: 375, height: 812 }),
  lockPortrait: jest.fn(),
  lockLandscape: jest.fn(),
}));

jest.mock('@/platform/album', () => ({ putIntoAlbum: jest.fn(async () => true) }));

jest.mock('@/platform/capture', () => ({ captureView: jest.fn(async () => 'file:///cache/capture.png') }));

jest.mock('@/platform/clipboard', () => ({
  copyText: jest.fn(async () => true),
  copiedText: jest.fn(async () => ''),
}));

jest.mock('@/platform/linking', () => ({
  canOpenExternal: jest.fn(async () => true),
  openExternal: jest.fn(async () => true),
}));

jest.mock('@/platform/measure', () => ({
  measureOnScreen: jest.fn(async () => ({ x: 0, y: 0, width: 100, height: 100 })),
}));

jest.mock('@/platform/media/chooser', () => ({
  chooseFile: jest.fn(async (source) => `file:///cache/picked.${source === 'videos' ? 'mp4' : 'jpg'}`),
}));

jest.mock('@/platform/scanner', () => ({
  requestCameraPermission: jest.fn(async () => true),
  readCodeInPicture: jest.fn(async () => undefined),
  CodeScanner: mockView('scanner'),
  PhotoCamera: mockView('camera'),
}));

// Every picture measures 4000 by 3000, and a cropped one is a file that holds the word "cropped".
jest.mock('@/platform/pictureEditor', () => ({
  resizePicture: jest.fn(async (_, resizing) => {
    const { planResize } = jest.requireActual('@/platform/pictureEditor/sizes');
    return { uri: 'file:///cache/resized.jpg', ...planResize({ width: 4000, height: 3000 }, resizing).size };
  }),
  cropPicture: jest.fn(async (_, { width, height }) => {
    const uri = 'file:///cache/cropped.jpg';
    await jest.requireMock('@/platform/files').files.writeText(uri, 'cropped');
    return { uri, width, height };
  }),
}));

jest.mock('@/platform/WebFrame', () => {
  const { useImperativeHandle } = jest.requireActual<typeof import('react')>('react');
  const View = mockView('web-frame');
  const handle = { goBack: jest.fn(), reload: jest.fn() };
  return {
    // A test finds the handle among the element's props.
    WebFrame: function WebFrame({ ref, ...props }: { ref?: React.Ref<typeof handle> }) {
      useImperativeHandle(ref, () => handle);
      return View({ ...props, handle });
    },
  };
});

jest.mock('@/platform/PictureGallery', () => ({ PictureGallery: mockView('gallery') }));

jest.mock('@/platform/video/Surface', () => {
  const { useImperativeHandle } = jest.requireActual<typeof import('react')>('react');
  const View = mockView('video');
  const seek = jest.fn();
  return {
    // A test finds `seek` among the element's props.
    Surface: function Surface({ ref, ...props }: { ref?: React.Ref<object> }) {
      useImperativeHandle(ref, () => ({ seek }));
      return View({ ...props, seek });
    },
  };
});

// A swipe is 'dragStart', then 'rest' with the slot. A looping pager's first page is in slot 1.
jest.mock('@/platform/Pager/Track', () => {
  const View = mockView('pager');
  return { Track: (props: object) => View({ ...props, ref: undefined }) };
});

jest.mock('expo-audio', () => ({
  setAudioModeAsync: jest.fn(async () => {}),
  createAudioPlayer: jest.fn(() => ({
    play: jest.fn(),
    pause: jest.fn(),
    replace: jest.fn(),
    addListener: jest.fn(),
  })),
}));
