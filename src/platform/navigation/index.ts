// The page framework as pages see it. `src/app` takes the router and the registry from their own files.

export { AbovePage } from './AbovePage';
export { asAddress, pageAddress } from './address';
export type { PageAddress, PagePath, Query, QueryValues } from './address';
export { useBackKey } from './backKey';
export { askToLeave, forgetAllWork, mayCloseAll } from './exitQuestion';
export { currentPage, frontPageKey, pathBelow } from './front';
export {
  back,
  endOnTab,
  leave,
  open,
  openServerPage,
  openUnstacked,
  replace,
  replaceTwo,
  restart,
  switchTab,
} from './moves';
export {
  askFrontPageAgain,
  goBackLater,
  useAskAgain,
  useClose,
  useHide,
  useHoldCheck,
  useIsShown,
  useOneMove,
  useOpen,
  useOpener,
  usePage,
  usePullDown,
  useQuery,
  useReachBottom,
  useRestartedTimer,
  useShow,
} from './page';
export type { AskingReason, Page } from './page';
export { PageScroll, usePageScroll } from './PageScroll';
export { PullDownControl } from './PullDownControl';
export { setTabBadge } from './tabBadges';
export { useExitQuestion } from './useExitQuestion';
export { useHandBack } from './useHandBack';
export { useHiddenSystemBar } from './useHiddenSystemBar';
