/*
 * Lets the member browse and search diseases or medicines. The chosen department and the tab
 * decide which of two paged lists is browsed, and a change of either restarts that list. A running
 * search takes the place of the overview and the tabs, and clearing it loads the collection again.
 * Changes to an entry are passed to both lists and to the search results, so that they agree
 * wherever it is shown.
 */
import { useEffectEvent, useLayoutEffect, useState } from 'react';
import { View } from 'react-native';

import { space } from '@/base/tokens';
import { NavigationBar } from '@/components/NavigationBar';
import { usePagedListLoader } from '@/components/PagedList';
import { TabStrip } from '@/components/TabStrip';
import { Disease } from '@/models/Disease';
import { Medicine, readEntry } from '@/models/Medicine';
import { inList, usePostEvents } from '@/models/postEvents';
import { useOpen, useQuery } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { VE } from '@/platform/storage';
import { Api } from '@/services/api';
import { rowsAs } from '@/services/response';
import { Chip } from '@/ui/Chip';
import { Band } from '@/ui/Divider';
import { SectionHeading } from '@/ui/SectionHeading';
import { Text } from '@/ui/Text';

import { barePages } from '../clinic/parts/bareLists';
import { SearchHome, useSearch } from '../clinic/parts/SearchHome';
import { AssistantKind } from './parts/AssistantKind';
import { IllnessItem } from './parts/IllnessItem';
import { useDepartments } from './parts/useDepartments';

/**
 * Position of "我的收藏" among the titles of the `TabStrip` below; the two must be changed together.
 */
const COLLECTION_TAB = 1;

/**
 * Shared by both lists. `readEntry` reads the rows for either kind, so diseases and medicines need
 * no lists of their own.
 */
const entryPages = { ...barePages, isHandleRefresh: false, handleData: rowsAs(readEntry) };

/** The assistant for diseases, or with another `queryType` for medicines, which have no departments. */
export default function AssistantPage() {
  const { queryType, illnessCaseId } = useQuery<'/pages/illness/index'>();
  // The query holds text, so '2' becomes the number 2 before it is compared and stored.
  const kind = queryType ? Number(queryType) : AssistantKind.diseases;
  const isDiseases = kind === AssistantKind.diseases;
  useOpen(() => VE.setStorageSync('helperQueryType', kind));

  const { departments, department, choose } = useDepartments(isDiseases, illnessCaseId);
  // Only the strip changes this, so it outlasts a department: whoever leaves from "我的收藏" finds
  // that tab again in the next one.
  const [tab, setTab] = useState(0);

  const diseases = usePagedListLoader({
    ...entryPages,
    requestMethod: Api.illnessSearchCaseList,
    requestData: { cate_id: department?.id },
  });
  const collection = usePagedListLoader({
    ...entryPages,
    requestMethod: isDiseases ? Api.illnessCollectList : Api.illnessCollectList_medicine,
    requestData: { cate_id: department?.id ?? '0' },
    // An entry that is no longer collected doesn't belong in this list, even if it was loaded
    // while it still was.
    isListed: ({ isCollected }) => isCollected,
  });
  const search = useSearch({
    request: (text, page) =>
      isDiseases
        ? Api.illnessSearch({ disease_name: text, cate_id: department?.id, page })
        : Api.illnessSearch_medicine({ medicine_name: text, page }),
    read: readEntry,
    searchesOn: 'key',
    // Entries may have been collected from the search results, and the collection has to be
    // fetched again to include them.
    onCleared: () => collection.getData('refresh'),
  });

  // Without a department there is no strip, and the collection is shown whatever `tab` says. With
  // one, tab 0 gives its diseases and tab 1 the collection.
  const browsed = department && tab !== COLLECTION_TAB ? diseases : collection;
  // An effect event sees the values of the latest render, so `browsed` and `search` need not be
  // dependencies of the effect below.
  const showChoice = useEffectEvent(() => {
    browsed.getData('restart');
    // Going back to all departments also empties the search field. Choosing a department leaves
    // the text alone.
    if (!department) search.write('');
  });
  // Depends on the department's id and the tab alone; if the list were a dependency, its own
  // updates could start it again. A layout effect runs before the screen is painted, so the
  // restart precedes the first sight of the new choice.
  useLayoutEffect(() => showChoice(), [department?.id, tab]);

  // Listens to one kind only, as a disease and a medicine may share an id and would be mistaken
  // for each other in the lists.
  usePostEvents(isDiseases ? Disease : Medicine, {
    changed: (entry) =>
      [diseases, collection, search.results].forEach((list) => inList(list.setData).changed(entry)),
  });

  const subject = isDiseases ? '疾病' : '用药';
  const showsOverview = !search.isSearching && !department;
  // The departments may be empty, as they are for medicines, and then the heading and its divider
  // are left out too.
  const showsDepartments = showsOverview && departments.length > 0;
  return (
    <>
      <NavigationBar title={`${subject}助手`} />
      <SearchHome
        search={search}
        placeholder={`${subject}查询`}
        browsed={browsed}
        renderItem={(entry) => <IllnessItem entry={entry} />}
        aboveField={
          <View style={styles.heading}>
            <Text role="heading" variant="headline" numberOfLines={1} style={styles.title}>
              {`${department?.name ?? ''}${isDiseases ? '疾病' : '药物'}查询`}
            </Text>
            {department && (
              <Chip icon="arrow-u-up-left" title="返回全部科室" onPress={() => choose(undefined)} />
            )}
          </View>
        }
      >
        <View style={styles.underField} />
        <Band />
        {showsDepartments && (
          <>
            <SectionHeading title="按科室查询" style={styles.section} />
            <View style={styles.departments}>
              {departments.map((each) => (
                <Chip
                  key={each.id}
                  title={each.name}
                  onPress={() => choose(each)}
                  style={styles.department}
                />
              ))}
            </View>
          </>
        )}
        {showsOverview && collection.data.length > 0 && (
          <>
            {showsDepartments && <Band />}
            <SectionHeading title="我的收藏" style={styles.section} />
          </>
        )}
        {department && !search.isSearching && (
          <TabStrip
            scroll
            titles={[`${department.name}疾病列表`, '我的收藏']}
            current={tab}
            onChange={setTab}
          />
        )}
      </SearchHome>
    </>
  );
}

/**
 * The title takes the free width of the heading and is cut to one line, which leaves room for the
 * chip beside it.
 */
const styles = createStyles({
  heading: {
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: space.gutter,
  },
  title: { flex: 1 },
  underField: { height: 8 },
  section: { marginTop: 16, marginHorizontal: space.gutter },
  departments: { flexDirection: 'row', flexWrap: 'wrap', gap: 10, padding: space.gutter },
  department: { minWidth: 78, height: 32, justifyContent: 'center' },
});
