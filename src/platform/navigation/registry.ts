import type { ComponentType } from 'react';

import { parseAddress } from './address';
import { type Code, codeOf, type LoadCode } from './code';

export interface PageConfig {
  /** The page draws its own bar or none. Without it, the framework draws a header. */
  navigationStyle?: 'custom';
  navigationBarTitleText?: string;
  /** The page fills the screen. Without it, the page stands in a scroll container. */
  disableScroll?: boolean;
  /** The scroll container can be pulled down. */
  enablePullDownRefresh?: boolean;
}

export type PageRow = RowFacts & (WithoutQuery | WithQuery);

interface WithoutQuery {
  query?: undefined;
  closedToLinks?: true;
}

interface WithQuery {
  /** The keys that openers may pass and the page may read. */
  query: readonly string[];
  /**
   * No QR code or WeChat link opens the page, since anybody can make those. True for a step of the login, and if the
   * page sends, pays or publishes what its query says without showing it first.
   */
  closedToLinks: boolean;
}

interface RowFacts {
  config: PageConfig;
  /** Which of its views the page reports to the host; both unless said. */
  reports?: 'both' | 'shows' | 'hides' | 'none';
  /** The page places its scroll container itself: a `PageScroll` under its bar, or a list with `usePageScroll`. */
  placesScroll?: true;
  /** The way into the app: after a `restart` nothing lies behind it, and it never lies on itself. */
  entrance?: true;
  load: LoadCode;
}

export type PageEntry = PageRow & {
  name: string;
  pagePath: string;
};

export interface HeaderProps {
  title: string;
  canGoBack: boolean;
  /** Instead of going back one page. */
  onBack?: () => void;
}

export interface TabBarProps {
  current: string;
  badges: Readonly<Record<string, string>>;
  onSelect: (path: string) => void;
}

/** What the app hands down to the framework at start. */
export interface Registry {
  pageList: readonly PageEntry[];
  /** The first one is the page on which the app opens. */
  tabPaths: readonly string[];
  views: {
    Header: ComponentType<HeaderProps>;
    TabBar: ComponentType<TabBarProps>;
    Waiting: ComponentType;
    Failed: ComponentType<{ onRetry: () => void }>;
  };
}

let registered: Registry | undefined;
let entries = new Map<string, PageEntry>();

export function registerPages(next: Registry) {
  registered = next;
  entries = new Map(next.pageList.map((entry) => [entry.pagePath, entry]));
}

export function registry(): Registry {
  if (!registered) throw new Error('The pages have not been registered');
  return registered;
}

export const entryOf = (address: string) => entries.get(parseAddress(address).path);

export const isTab = (address: string) => registry().tabPaths.includes(parseAddress(address).path);

export const codeOfPage = (entry: PageRow | undefined): Code | undefined => entry && codeOf(entry.load);
