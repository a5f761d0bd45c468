/*
 * Derives two things from the pages table: pageList, which adds a path and a computed name to each
 * row, and AppRouteConfig, which holds the paths without their leading slash, the window style and
 * the tab bar. The order of the table decides the split: the first MAIN_PACKAGE_SIZE paths stay in
 * the main package and the rest are grouped by folder. Inserting a page early in the table
 * therefore pushes another one across that border.
 */
import { settings } from '@/base/settings';
import type { PageEntry, PageRow } from '@/platform/navigation/registry';

import { pages } from './pages';

const MAIN_PACKAGE_SIZE = 9;

/** "/pages/messages/c2c-message" is listed as `pagesMessagesC2CMessage`. */
function listName(path: string) {
  // Slashes and hyphens match nothing and so only separate words; "c2c" falls into c, 2 and c,
  // which gives C2C.
  const words = path.match(/[A-Z]?[a-z]+|[A-Z]+(?![a-z])|\d+/g) ?? [];
  return words
    .map((word) => word.toLowerCase())
    .map((word, index) => (index === 0 ? word : word.charAt(0).toUpperCase() + word.slice(1)))
    .join('');
}

export const pageList: PageEntry[] = Object.entries<PageRow>(pages).map(([pagePath, row]) => ({
  ...row,
  pagePath,
  get name() {
    return listName(pagePath);
  },
}));

function subPackagesOf(paths: string[]) {
  const folders = new Map<string, string[]>();
  for (const path of paths) {
    // The paths come without a leading slash, so the skipped part is "pages":
    // "pages/messages/c2c-message" adds "c2c-message" under "pages/messages".
    const [, folder, ...name] = path.split('/');
    folders.set(`pages/${folder}`, [...(folders.get(`pages/${folder}`) ?? []), name.join('/')]);
  }
  return [...folders].map(([root, names]) => ({ root, pages: names }));
}

/** The app draws its own `icon` unless the settings name a folder of the image store that holds others. */
function tab<Icon extends string>(path: keyof typeof pages, text: string, icon: Icon) {
  const stored = (name: string) => settings.tabIconFolder && `${settings.tabIconFolder}/${name}.png`;
  return {
    pagePath: path.slice(1),
    text,
    icon,
    iconPath: stored(icon),
    selectedIconPath: stored(`${icon}-fill`),
  };
}

const relativePaths = pageList.map(({ pagePath }) => pagePath.slice(1));

export const AppRouteConfig = {
  pages: relativePaths.slice(0, MAIN_PACKAGE_SIZE),
  window: {
    navigationBarBackgroundColor: '#fff',
    navigationBarTitleText: '',
    navigationBarTextStyle: 'black',
    navigationStyle: 'custom',
  },
  tabBar: {
    color: '#222222',
    selectedColor: '#222222',
    backgroundColor: '#ffffff',
    list: [
      tab('/pages/tabbar/home', '首页', 'house'),
      tab('/pages/tabbar/case', '病例', 'first-aid-kit'),
      tab('/pages/test-bank/index', '题库', 'exam'),
      tab('/pages/tabbar/messages', '消息', 'chat-circle-dots'),
      tab('/pages/tabbar/minefather', '我的', 'user-circle'),
    ],
  },
  get subPackages() {
    return subPackagesOf(relativePaths.slice(MAIN_PACKAGE_SIZE));
  },
};
