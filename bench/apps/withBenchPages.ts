// The app as it is, and besides its own pages each file of bench/pages as "/pages/bench/<name>".
import '../../index.web';
import { asAddress, back, open } from '@/platform/navigation';
import type { LoadCode } from '@/platform/navigation/code';
import { type PageEntry, registerPages, registry } from '@/platform/navigation/registry';

declare global {
  /** The moves, for a measurement that wants no finger in between. */
  var moves: { open: (address: string) => void; back: () => void };

  namespace NodeJS {
    interface Require {
      context(folder: string, deep: false, files: RegExp, mode: 'lazy'): PageFiles;
    }
  }
}

type PageFiles = { keys(): string[]; (file: string): ReturnType<LoadCode> };

const files = require.context('../pages', false, /\.tsx$/, 'lazy');

const benchPages = files.keys().map((file): PageEntry => {
  const name = file.slice('./'.length, -'.tsx'.length);
  const config = { navigationStyle: 'custom', disableScroll: true } as const;
  return { name, pagePath: `/pages/bench/${name}`, config, load: async () => files(file) };
});

// In time: React draws the first page only after this module has run.
registerPages({ ...registry(), pageList: [...registry().pageList, ...benchPages] });

globalThis.moves = { open: (address) => open(asAddress(address)), back };
