// Adds each file of bench/pages to the app's pages as "/pages/bench/<name>".
import { pageList } from '@/app/routeConfig';
import type { LoadCode } from '@/platform/navigation/code';

declare global {
  namespace NodeJS {
    interface Require {
      context(folder: string, deep: false, files: RegExp, mode: 'lazy'): PageFiles;
    }
  }
}

type PageFiles = { keys(): string[]; (file: string): ReturnType<LoadCode> };

/**
 * `keys()` lists the files at once, while the code of each is fetched when `files(file)` is
 * called, so registering a page loads none of it.
 */
const files = require.context('../pages', false, /\.tsx$/, 'lazy');

for (const file of files.keys()) {
  // `./rows.tsx` loses two characters in front and four behind, which gives `rows`.
  const name = file.slice('./'.length, -'.tsx'.length);
  const config = { navigationStyle: 'custom', disableScroll: true } as const;
  pageList.push({ name, pagePath: `/pages/bench/${name}`, config, load: async () => files(file) });
}
