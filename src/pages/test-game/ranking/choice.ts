import type { Query } from '@/platform/navigation';

export interface RankingTab {
  code: number;
  title: string;
}

const SPANS = { day: 1, week: 2, total: 3, yesterday: 4 };

const SPAN_TABS: RankingTab[] = [
  { code: SPANS.day, title: '日榜' },
  { code: SPANS.week, title: '周榜' },
  { code: SPANS.total, title: '总榜' },
];

/** Their codes are theme types. */
const ACTIVITY_TABS: RankingTab[] = [
  { code: 1, title: '临床' },
  { code: 3, title: '执业' },
];

/** The theme for the postgraduate exam, whose activity is one of its own. */
export const POSTGRADUATE_THEME = '7';

/** Which ranking the query and the selected tab mean, as the server's codes, and the tabs on offer. */
export function rankingOf(query: Query<'/pages/test-game/rank'>, tab: number) {
  const { directory_id = '', isListOfDay, isRim } = query;
  const themeType = query.themeType || '1';

  if (isRim) {
    const hasTabs = themeType !== POSTGRADUATE_THEME;
    return {
      codes: { type: hasTabs ? tab : themeType, cate: SPANS.yesterday, directory_id },
      tabs: hasTabs && !directory_id ? ACTIVITY_TABS : [],
    };
  }
  const span = directory_id ? SPANS.total : tab;
  return {
    codes: { type: themeType, cate: isListOfDay ? SPANS.day : span, directory_id },
    tabs: directory_id ? [] : SPAN_TABS,
  };
}
