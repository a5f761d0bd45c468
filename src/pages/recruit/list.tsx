/*
 * Shows the list of projects with its filters. A single `useFilteredProjects` result supplies both
 * the rows and the filter state, so chips, panel and list follow the same choice. The panel comes
 * after the list inside one `View`, so it lies over the list and leaves the chips free.
 */
import { View } from 'react-native';

import { NavigationBar } from '@/components/NavigationBar';

import { cardStyles } from './projects/cardStyles';
import { FilterChips, FilterPanel } from './projects/Filters';
import { ProjectList } from './projects/ProjectList';
import { RightsButton } from './projects/RightsButton';
import { useFilteredProjects } from './projects/useFilteredProjects';

export default function ProjectListPage() {
  const { projects, filters } = useFilteredProjects({ everyShow: false });

  return (
    <>
      <NavigationBar title="项目列表" />
      <FilterChips filters={filters} />
      <View style={cardStyles.ground}>
        <ProjectList loader={projects} tagLength={4} detailQuery={{ hide: 1 }} />
        <FilterPanel filters={filters} screenShare={1 / 1.2} />
      </View>
      <RightsButton />
    </>
  );
}
