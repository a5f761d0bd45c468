/**
 * Loads a fresh copy of the module for a made-up phone and checks the heights and the device
 * description it gives. The window is measured once while the module loads, so the registry is
 * emptied and `react-native` replaced before the `require`. Window and screen share the same
 * measures here.
 */
function loadOn(system: 'android' | 'ios', width: number, height: number): typeof import('./systemInfo') {
  jest.resetModules();
  jest.doMock('react-native', () => ({
    Dimensions: { get: () => ({ width, height, scale: 3, fontScale: 1.2 }) },
    Platform: { OS: system, Version: '17.2' },
    StatusBar: { currentHeight: 24 },
  }));
  return require('./systemInfo');
}

afterEach(() => jest.dontMock('react-native'));

test.each([
  ['ios', 375, 812, 44],
  ['ios', 896, 414, 44],
  ['ios', 375, 667, 20],
  ['android', 375, 812, 24],
] as const)('on %s at %i x %i the status bar takes %i of the window', (system, width, height, statusBar) => {
  // For 375 x 812 on iOS: 812 - 44 - 44 = 724, and 50 less with the tab bar, 674.
  const { getWindowHeight } = loadOn(system, width, height);
  expect(getWindowHeight(false)).toBe(height - statusBar - 44);
  expect(getWindowHeight()).toBe(height - statusBar - 44 - 50);
});

test('the device description has the keys that the server expects, in their order', () => {
  expect(loadOn('ios', 375, 812).deviceDescription()).toBe(
    '{"brand":null,"model":null,"pixelRatio":3,"screenWidth":375,"screenHeight":812,"windowWidth":375,' +
      '"windowHeight":812,"statusBarHeight":44,"language":null,"version":null,"system":"17.2",' +
      '"platform":"ios","fontSizeSetting":1.2,"SDKVersion":null}',
  );
});
