import { useEffect } from 'react';

import { useDepartments } from '@/components/DepartmentChooser/departments';
import { usePagedListLoader } from '@/components/PagedList';
import { hasId } from '@/models/Department';
import { Disease } from '@/models/Disease';
import { Api } from '@/services/api';
import { rowsAs } from '@/services/response';
import { useLoaded } from '@/utils/loading/useLoaded';

const readDiseases = rowsAs(Disease.parseJson);

/**
 * What the disease picker offers for a department, or for a case that spans several. There is no `common`
 * list, not even an empty one, until it is known.
 */
export function useDiseaseLists(departmentId: string, spansSeveral: boolean) {
  const { value: departments } = useDepartments((all) => all, '加载中');
  const department = departments?.find(hasId(departmentId));
  const { value: common, isLoading } = useLoaded(
    () => (department ? Api.illnessRecommendList({ type: '1', id: '' }) : undefined),
    readDiseases,
    { key: department?.title },
  );

  const all = usePagedListLoader({
    requestMethod: Api.illnessSearchCaseList,
    requestData: { checkType: spansSeveral ? '' : departmentId },
    handleData: readDiseases,
  });

  return {
    isReady: !!departments?.length,
    common: common ?? (department && isLoading ? undefined : departments && []),
    all,
    allTitle: `${(!spansSeveral && department?.title) || ''}全部疾病`,
  };
}

/** The diseases found for the present text. A search that fails leaves those found before. */
export function useFoundDiseases(text: string) {
  const { data, getData, clear } = usePagedListLoader({
    requestMethod: Api.illnessSearch,
    requestData: { disease_name: text },
    handleData: readDiseases,
    isHandleRefresh: false,
  });
  useEffect(() => (text === '' ? clear() : getData('refresh')), [text, getData, clear]);
  return data;
}
