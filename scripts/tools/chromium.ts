/*
 * Finds a Chromium for the scripts and describes the phone that it plays. `requireChromium`
 * belongs before a launch: `launchOptions` searches again by itself and passes on whatever it
 * finds, even nothing.
 */
import { execFileSync, spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import path from 'node:path';

const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];
const USUAL_PLACES = [
  '/Applications/Chromium.app/Contents/MacOS/Chromium',
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  'C:\\Program Files\\Google\\Chrome\\Application\\chrome.exe',
];

function findChromium() {
  const folders = String(process.env.PATH).split(path.delimiter);
  // The names form the outer loop, so a "chromium" in the last folder of the PATH still wins over
  // a "google-chrome" in the first.
  const onPath = NAMES.flatMap((name) => folders.map((folder) => path.join(folder, name)));
  // CHROMIUM goes before the search and is taken as it is, without a look at whether the file
  // exists.
  return process.env.CHROMIUM ?? [...onPath, ...USUAL_PLACES].find((file) => existsSync(file));
}

/** Other systems than Linux always bring one. */
const hasChineseFont = () =>
  process.platform !== 'linux' || Boolean(spawnSync('fc-list', [':lang=zh']).stdout?.length);

/** Installs Chromium and a Chinese font if they are missing and it may; otherwise says what to install. */
export function requireChromium() {
  const missing = [findChromium() ? [] : 'chromium', hasChineseFont() ? [] : 'fonts-noto-cjk'].flat();
  if (missing.length === 0) return;
  // Windows has no `getuid`, so the call gives undefined there and leads to the message.
  if (process.getuid?.() !== 0 || !existsSync('/etc/debian_version')) {
    throw new Error(
      `Please install ${missing.join(' and ')} (Debian's names); CHROMIUM can name a browser that is not on the PATH.`,
    );
  }
  console.log(`Installing ${missing.join(' and ')}…`);
  const env = { ...process.env, DEBIAN_FRONTEND: 'noninteractive' };
  execFileSync('apt-get', ['update', '-qq'], { env });
  // `fontconfig` brings `fc-list`, without which the font check finds nothing on Linux.
  execFileSync('apt-get', ['install', '-qq', '--no-install-recommends', 'fontconfig', ...missing], { env });
}

export const launchOptions = () => ({
  executablePath: findChromium(),
  args: ['--disable-quic', '--use-fake-device-for-media-stream', '--use-fake-ui-for-media-stream'],
});

export const phoneWindow = {
  viewport: { width: 390, height: 844 },
  hasTouch: true,
  isMobile: true,
  locale: 'zh-CN',
};
