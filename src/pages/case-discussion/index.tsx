import { BarPill, NavigationBar } from '@/components/NavigationBar';
import { type Department, hasId, readDepartments } from '@/models/Department';
import { defineEvent, useEvent } from '@/platform/events';
import { open, useQuery } from '@/platform/navigation';
import { Api } from '@/services/api';
import { useBriefRefreshing } from '@/ui/CollapsibleTabs';
import { FirstLoading } from '@/ui/Spinner';
import { useLoaded } from '@/utils/loading/useLoaded';

import { CaseDiscussionTabList } from './cases/CaseDiscussionTabList';
import { CaseTabs, departmentTab, recommendedTab } from './cases/CaseTabs';
import { useCaseLists } from './cases/useCaseLists';

/** The case discussion has been pulled down. */
const caseDiscussionRefresh = defineEvent('case discussion refresh');

/** The `tabId` of "推荐". Any other is a department's id. */
const RECOMMENDED_ID = '1';

const openEditor = () => open('/pages/case-discussion/choose-likedesk');

/** "病例交流": the cases of the departments that the member has chosen on the server. */
export default function CaseDiscussionPage() {
  const { value: departments, isLoading } = useLoaded(Api.getJoinCaseList, readDepartments, {
    everyShow: true,
  });

  return (
    <>
      <NavigationBar
        title="病例交流"
        customRightComponent={<BarPill title="选科室" onPress={openEditor} />}
      />
      {isLoading && <FirstLoading />}
      {departments && <DiscussionTabs departments={departments} />}
    </>
  );
}

function DiscussionTabs({ departments }: { departments: readonly Department[] }) {
  const { tabId, initPage, circleId = '0' } = useQuery<'/pages/case-discussion/index'>();
  const [refreshing, showRefreshing] = useBriefRefreshing();
  const recommended = recommendedTab([]);
  const tabs = [
    recommended,
    ...departments.map((each) => departmentTab(each, { circleId, check_type_list: [] })),
  ].map((tab) => ({ ...tab, source: { ...tab.source, endless: true } }));
  const lists = useCaseLists(tabs);
  useEvent(caseDiscussionRefresh, lists.refreshAll);

  function tabAskedFor() {
    if (tabId === RECOMMENDED_ID) return recommended;
    const department = departments.find(hasId(tabId ?? ''));
    if (department) return departmentTab(department);
    return initPage ? (tabs[Number(initPage)] ?? recommended) : undefined;
  }

  function pullDown() {
    showRefreshing();
    caseDiscussionRefresh.tell();
  }

  return (
    <CaseTabs
      tabs={tabs}
      // Not the array, which is a new one at every show.
      choice={departments.map(({ id }) => id).join()}
      settlesOn={tabAskedFor()}
      renderList={(tab) => <CaseDiscussionTabList lists={lists} tab={tab} />}
      refreshing={refreshing}
      onRefresh={pullDown}
    />
  );
}
