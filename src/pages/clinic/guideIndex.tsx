import { View } from 'react-native';

import { color, space } from '@/base/tokens';
import { NavigationBar } from '@/components/NavigationBar';
import { usePagedListLoader } from '@/components/PagedList';
import { Guideline } from '@/models/Guideline';
import { open } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Api } from '@/services/api';
import { rowsAs } from '@/services/response';
import { Band } from '@/ui/Divider';
import { Icon, type IconName } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

import { useGuideRows } from './guides/GuideItem';
import { barePages } from './parts/bareLists';
import { SearchHome, useSearch } from './parts/SearchHome';

export default function GuidelinesPage() {
  const [renderRow, guide] = useGuideRows();
  const search = useSearch({
    request: (name, page) => Api.guideSearch({ name, page }),
    read: Guideline.parseJson,
    searchesOn: 'typing',
  });
  const newest = usePagedListLoader({
    ...barePages,
    requestMethod: Api.guideSelectSearchList,
    requestData: { rule: 0 },
    handleData: rowsAs(Guideline.parseJson),
  });

  return (
    <>
      <NavigationBar title="临床指南" />
      <SearchHome search={search} placeholder="搜索指南" browsed={newest} renderItem={renderRow}>
        <View style={styles.filters}>
          <FilterEntry title="按科室筛选" icon="first-aid-kit" type={1} />
          <View style={styles.divider} />
          <FilterEntry title="按制定者筛选" icon="users" type={2} />
        </View>
        <Band />
      </SearchHome>
      {guide}
    </>
  );
}

function FilterEntry({ title, icon, type }: { title: string; icon: IconName; type: number }) {
  return (
    <Tap onPress={() => open('/pages/clinic/guideSelect', { type })} style={styles.entry}>
      <Icon name={icon} size={20} color="tealText" />
      <Text>{title}</Text>
    </Tap>
  );
}

const styles = createStyles({
  filters: { flexDirection: 'row', alignItems: 'center' },
  entry: {
    flex: 1,
    height: 52,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
  },
  divider: { height: 18, borderLeftWidth: space.hair, borderLeftColor: color.border },
});
