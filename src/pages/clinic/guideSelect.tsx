import { useEffect, useRef, useState } from 'react';
import { View } from 'react-native';

import { PagedList, usePagedListLoader } from '@/components/PagedList';
import { Guideline } from '@/models/Guideline';
import type { ListHandle } from '@/platform/List';
import { usePageScroll, useQuery, useShow } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Api } from '@/services/api';
import { rowsAs } from '@/services/response';
import { DropDown } from '@/ui/DropDown';

import { DepartmentChoices, IssuerChoices, SORT_TITLES, SortChoices } from './guides/choices';
import { SelectionBar, Selector } from './guides/FilterBar';
import { useGuideRows } from './guides/GuideItem';
import { type FilterOption, useFilterOptions } from './guides/useFilterOptions';
import { bareList } from './parts/bareLists';

/** The guidelines of one department or of one issuer. */
export default function GuidelineFilterPage() {
  const query = useQuery<'/pages/clinic/guideSelect'>();
  const isByDepartment = query.type === '1';
  const [renderRow, guide] = useGuideRows();
  const options = useFilterOptions(isByDepartment);

  // A choice that the query makes is made again at every show.
  const preset = query.id ? { id: query.id, name: '', rule: Number(query.rule) ? 1 : 0 } : undefined;
  const [choice, setChoice] = useState(preset ?? { id: '', name: '', rule: 0 });
  useShow(() => preset && setChoice(preset));
  const [panel, setPanel] = useState<'filter' | 'sort'>();
  const [department, setDepartment] = useState(0);

  const list = useRef<ListHandle<Guideline>>(null);
  const guidelines = usePagedListLoader({
    endless: true,
    isHandleRefresh: false,
    requestMethod: Api.guideSelectSearchList,
    requestData: {
      rule: choice.rule,
      ...(isByDepartment ? { cateId: choice.id } : { creatorId: choice.id }),
    },
    handleData: rowsAs(Guideline.parseJson),
  });
  const { getData } = guidelines;
  useEffect(() => getData('restart'), [getData, choice.id, choice.rule]);

  function choose(change: Partial<typeof choice>) {
    setChoice({ ...choice, ...change });
    setPanel(undefined);
    list.current?.scrollToOffset({ offset: 0, animated: true });
  }
  const chooseOption = ({ id, name }: FilterOption) => choose({ id, name });

  function toggle(which: typeof panel) {
    setPanel(panel === which ? undefined : which);
    if (options.loader.data.length === 0) options.loader.getData('refresh');
  }

  const chosenName = choice.name || options.nameOf(choice.id);
  return (
    <>
      <SelectionBar>
        <Selector
          title={chosenName ?? (isByDepartment ? '全部科室' : '制定者')}
          isOpen={panel === 'filter'}
          onPress={() => toggle('filter')}
        />
        <Selector title={SORT_TITLES[choice.rule]} isOpen={panel === 'sort'} onPress={() => toggle('sort')} />
      </SelectionBar>
      <View style={styles.below}>
        <PagedList
          {...usePageScroll()}
          {...bareList}
          loading={undefined}
          ref={list}
          loader={guidelines}
          renderItem={renderRow}
        />
        {panel && (
          <DropDown onClose={() => setPanel(undefined)}>
            {panel === 'sort' && <SortChoices rule={choice.rule} onChoose={(rule) => choose({ rule })} />}
            {panel === 'filter' && isByDepartment && (
              <DepartmentChoices
                departments={options.loader.data}
                position={department}
                onPosition={setDepartment}
                chosenId={choice.id}
                onChoose={chooseOption}
              />
            )}
            {panel === 'filter' && !isByDepartment && (
              <IssuerChoices issuers={options.loader} chosenId={choice.id} onChoose={chooseOption} />
            )}
          </DropDown>
        )}
      </View>
      {guide}
    </>
  );
}

const styles = createStyles({
  below: { flex: 1 },
});
