/*
 * Gives the page framework the app's pages, its tab paths and the views drawn around a page.
 * `registerFrame` has to run before moves that must tell tabs from other pages.
 */
import { NavigationBar } from '@/components/NavigationBar';
import { type HeaderProps, registerPages, type TabBarProps } from '@/platform/navigation/registry';
import { PageFailed } from '@/ui/PageFailed';
import { FirstLoading } from '@/ui/Spinner';
import { TabBar } from '@/ui/TabBar';

import { AppRouteConfig, pageList } from './routeConfig';

/**
 * Addresses start with a slash, so `pages/tabbar/case` becomes `/pages/tabbar/case`, which is also
 * the key for badges.
 */
const tabs = AppRouteConfig.tabBar.list.map((tab) => ({ ...tab, path: `/${tab.pagePath}` }));

function Header({ title, canGoBack, onBack }: HeaderProps) {
  return <NavigationBar title={title} showBack={canGoBack} handleBack={onBack} />;
}

function AppTabBar({ badges, ...choice }: TabBarProps) {
  return <TabBar tabs={tabs.map((tab) => ({ ...tab, badge: badges[tab.path] ?? '' }))} {...choice} />;
}

/** Hands the page framework its pages and the views that it draws around them. */
export function registerFrame() {
  registerPages({
    pageList,
    tabPaths: tabs.map(({ path }) => path),
    views: {
      Header,
      TabBar: AppTabBar,
      Waiting: FirstLoading,
      Failed: PageFailed,
    },
  });
}
