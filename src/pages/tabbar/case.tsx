/*
 * Shows the case lists under a header with search and the department chooser, and a button for
 * writing a case. The departments saved on the phone decide the tabs: useTabbarDepartments
 * delivers them, Lists turns them into tabs and one set of lists, and CaseTabs draws the list of
 * each tab. The lists are mounted only once the departments are known, while header and button are
 * there from the start.
 */
import { View } from 'react-native';

import { space } from '@/base/tokens';
import { USING_GATE } from '@/components/CardGuide/gates';
import { useCardGuide } from '@/components/CardGuide/useCardGuide';
import type { Departments } from '@/components/DepartmentChooser';
import { PostType } from '@/models/PostType';
import { useCurrentUser } from '@/models/User';
import { open, useOneMove, usePage } from '@/platform/navigation';
import { phone } from '@/platform/phone';
import { useSafeArea } from '@/platform/safeArea';
import { createStyles, px } from '@/platform/size';
import { LabelledButton } from '@/ui/FloatingButton';
import { Icon } from '@/ui/Icon';
import { SearchLink } from '@/ui/SearchPill';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';
import { maySearch } from '@/utils/account/maySearch';

import { CaseTabList } from '../case-discussion/cases/CaseTabList';
import { CaseTabs, departmentTab, FOLLOWED_TAB, recommendedTab } from '../case-discussion/cases/CaseTabs';
import { useCaseLists } from '../case-discussion/cases/useCaseLists';
import { useTabbarDepartments } from '../case-discussion/cases/useTabbarDepartments';

const openChooser = () => open('/pages/tabbar/add-case-choose-desk');

function search() {
  if (maySearch()) open('/pages/search/search-case');
}

/** The second tab: the cases of the departments chosen on this phone. */
export default function CasePage() {
  const page = usePage();
  const user = useCurrentUser();
  // An empty choice sends the member to the chooser, but only if this page is still on top when
  // the choice arrives; otherwise the chooser would open over another page. An empty array is
  // truthy, so Lists is mounted in that case too, with its two fixed tabs.
  const departments = useTabbarDepartments(
    (chosen) => chosen.length === 0 && page.isOnTop() && openChooser(),
  );

  return (
    <>
      <Header />
      {/* Another member gets new lists. */}
      {departments && <Lists key={user?.id} departments={departments} />}
      <WriteCaseButton />
    </>
  );
}

function Header() {
  const marginTop = useSafeArea().top + (phone.isIos ? 10 : 15);
  return (
    <View style={[styles.header, { marginTop }]}>
      <SearchLink words="搜索病例" onPress={search} style={styles.search} />
      <Tap onPress={openChooser} hitSlop={px(7)} style={styles.choose}>
        <Icon name="sliders-horizontal" size={18} />
        <Text variant="name">选科室</Text>
      </Tap>
    </View>
  );
}

/**
 * The department tabs follow the two fixed ones in the order of the choice: two departments give
 * four tabs, with the recommended one at index 1. All tabs share the one lists object, so the
 * lists must be made here and not inside renderList.
 */
function Lists({ departments }: { departments: Departments }) {
  const recommended = recommendedTab(departments);
  const tabs = [FOLLOWED_TAB, recommended, ...departments.map((department) => departmentTab(department))];
  const lists = useCaseLists(tabs);
  return (
    <CaseTabs
      tabs={tabs}
      choice={departments}
      settlesOn={recommended}
      renderList={(tab) => <CaseTabList lists={lists} tab={tab} />}
    />
  );
}

function WriteCaseButton() {
  const moveOnce = useOneMove();
  const [checkCertified, cardGuide] = useCardGuide(USING_GATE);

  // The certification check comes first, so a failed check does not use up the single move that
  // moveOnce allows. The guide that belongs to this check is rendered next to the button and has
  // to stay in the tree.
  function write() {
    if (!checkCertified()) return;
    moveOnce(() => open('/pages/create/add-case2', { type: PostType.illnessCase, isHome: true }));
  }

  return (
    <>
      <LabelledButton
        title="写病例"
        icon="plus-bold"
        place={{ bottom: 24, right: space.gutter }}
        onPress={write}
      />
      {cardGuide}
    </>
  );
}

const styles = createStyles({
  header: { flexDirection: 'row', gap: 14, marginBottom: 8, paddingHorizontal: space.gutter },
  search: { height: 30 },
  choose: { flexDirection: 'row', alignItems: 'center', gap: 4 },
});
