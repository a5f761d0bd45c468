import { type ComponentProps, type ReactNode, useState } from 'react';

import { TitledTabs } from '@/components/TabStrip/TitledTabs';
import type { Department } from '@/models/Department';
import { PostType } from '@/models/PostType';
import { createStyles } from '@/platform/size';
import { Api } from '@/services/api';

import type { CaseChoice, CaseTab } from './useCaseLists';

export const FOLLOWED_TAB: CaseTab = {
  key: 'followed',
  title: '关注',
  source: { requestMethod: Api.followedCaseList },
};

/** The recommended cases of these departments, or of all when there are none. Another choice is another tab. */
export const recommendedTab = (departments: readonly Department[]): CaseTab => ({
  key: `recommended ${departments.map(({ id }) => id).join()}`,
  title: '推荐',
  source: {
    requestMethod: Api.newHomeList,
    requestData: { type: PostType.illnessCase, check_type_list: departments.map(({ id }) => id) },
  },
});

export const departmentTab = ({ id, title }: Department, more?: CaseChoice): CaseTab => ({
  key: `department ${id}`,
  title,
  source: {
    requestMethod: Api.circlePostList,
    requestData: { type: PostType.illnessCase, need_image: 1, check_type: id, ...more },
  },
});

/** While one of the first so many tabs is current, the strip stands at its start. */
const LEADING_TABS = 4;

interface CaseTabsProps extends Pick<ComponentProps<typeof TitledTabs>, 'refreshing' | 'onRefresh'> {
  tabs: readonly CaseTab[];
  /** The choice that the tabs were made of. Each new one turns the pager to `settlesOn`, if that is given. */
  choice: unknown;
  settlesOn: CaseTab | undefined;
  renderList: (tab: CaseTab) => ReactNode;
}

/** Lists of cases side by side, each loaded when its tab is first shown. */
export function CaseTabs({ tabs, choice, settlesOn, renderList, ...pulling }: CaseTabsProps) {
  const [current, setCurrent] = useState({ choice, key: settlesOn?.key });
  const keys = tabs.map(({ key }) => key);
  const index = Math.max(0, keys.indexOf(current.key ?? ''));
  if (current.choice !== choice) setCurrent({ choice, key: settlesOn?.key ?? keys[index] });

  return (
    <TitledTabs
      // Android's pager stays with its view and iOS's with its position when pages come or go, and neither
      // reports it reliably. So other tabs get a new pager, which starts at `index`.
      key={keys.join()}
      {...pulling}
      titles={tabs.map(({ title }) => title)}
      index={index}
      onIndexChange={(position) => setCurrent({ choice, key: keys[position] })}
      strip={{
        scroll: true,
        scrollToIndex: index < LEADING_TABS ? 0 : index,
        indicatorStyle: styles.indicator,
      }}
      renderPage={(position) => tabs[position] && renderList(tabs[position])}
    />
  );
}

const styles = createStyles({
  indicator: { width: 21.5, height: 2 },
});
