import { useEffect, useState } from 'react';

import { askForDepartments } from '@/components/DepartmentChooser/departments';
import { usePagedListLoader } from '@/components/PagedList';
import { type Department, hasId } from '@/models/Department';
import { Disease } from '@/models/Disease';
import { useOpen } from '@/platform/navigation';
import { Api } from '@/services/api';
import { attempt, hearResponse, rowsAs, rowsOf, succeeded } from '@/services/response';

const askForCommon = async () =>
  rowsOf(await attempt(Api.illnessRecommendList({ type: '1', id: '' }))).map(Disease.parseJson);

/**
 * What the disease picker offers for a department, or for a case that spans several. There is no `common`
 * list, not even an empty one, until it is known.
 */
export function useDiseaseLists(departmentId: string, spansSeveral: boolean) {
  const [departments, setDepartments] = useState<readonly Department[]>([]);
  const [common, setCommon] = useState<readonly Disease[]>();
  const isCurrent = hasId(departmentId);

  useOpen(async () => {
    const listed = await askForDepartments();
    setDepartments(listed);
    setCommon(listed.some(isCurrent) ? await askForCommon() : []);
  });

  const all = usePagedListLoader({
    requestMethod: Api.illnessSearchCaseList,
    requestData: { checkType: spansSeveral ? '' : departmentId },
    handleData: rowsAs(Disease.parseJson),
  });

  const department = spansSeveral ? undefined : departments.find(isCurrent);
  return { isReady: departments.length > 0, common, all, allTitle: `${department?.title ?? ''}全部疾病` };
}

/** The diseases found for the present text. A search that fails leaves those found before. */
export function useFoundDiseases(text: string) {
  const [found, setFound] = useState<readonly Disease[]>([]);
  if (text === '' && found.length > 0) setFound([]);

  useEffect(() => {
    if (text === '') return undefined;
    return hearResponse(Api.illnessSearch({ disease_name: text, page: 1 }), (response) => {
      if (succeeded(response)) setFound(rowsOf(response).map(Disease.parseJson));
    });
  }, [text]);

  return found;
}
