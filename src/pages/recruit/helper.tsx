import type { ComponentProps } from 'react';
import { View } from 'react-native';

import { NavigationBar } from '@/components/NavigationBar';
import { AbovePage, back, useQuery } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { CollapsibleTabs, useTabScroll } from '@/ui/CollapsibleTabs';

import { AssistantHeader } from './assistant/AssistantHeader';
import { useRecruitDetail } from './assistant/useRecruitDetail';
import { cardStyles } from './projects/cardStyles';
import { EmptyChipStrip, FilterChips, FilterPanel } from './projects/Filters';
import { ProjectList } from './projects/ProjectList';
import { type ProjectFilters, useFilteredProjects } from './projects/useFilteredProjects';

const TITLE = '招募助手';

/** A doctor's home for recruiting: the member's own, or with `drId` another doctor's as an operator sees it. */
export default function AssistantPage() {
  const { drId } = useQuery<'/pages/recruit/helper'>();
  const { record } = useRecruitDetail({ userId: drId, everyShow: true });
  const { projects, filters } = useFilteredProjects({ everyShow: true });

  return (
    <>
      <NavigationBar title={TITLE} />
      <CollapsibleTabs
        count={1}
        index={0}
        onIndexChange={() => {}}
        header={<AssistantHeader record={record} />}
        renderBar={() => (filters.openKind ? <EmptyChipStrip /> : <FilterChips filters={filters} />)}
        renderPage={() => (
          <ProjectsUnderHeader
            loader={projects}
            tagLength={5}
            detailQuery={{ user_code: record?.user_code ?? '' }}
          />
        )}
      />
      {filters.openKind && <FilterSheet filters={filters} />}
    </>
  );
}

function ProjectsUnderHeader(props: ComponentProps<typeof ProjectList>) {
  return (
    <View style={cardStyles.ground}>
      <ProjectList {...useTabScroll()} {...props} />
    </View>
  );
}

/** Brings the chips to the top of the page, wherever the header has left them, so that the options have room. */
function FilterSheet({ filters }: { filters: ProjectFilters }) {
  function leavePage() {
    filters.close();
    back();
  }

  return (
    <AbovePage>
      <NavigationBar title={TITLE} handleBack={leavePage} />
      <FilterChips filters={filters} />
      <View style={styles.panel}>
        <FilterPanel filters={filters} screenShare={0.85} />
      </View>
    </AbovePage>
  );
}

const styles = createStyles({
  panel: { flex: 1 },
});
