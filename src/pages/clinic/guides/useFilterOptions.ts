import { fields } from '@/base/fields';
import { usePagedListLoader } from '@/components/PagedList';
import { Api } from '@/services/api';
import { rowsAs } from '@/services/response';

import { barePages } from '../parts/bareLists';

/** An issuer, or a department. One with children is only their heading. */
export interface FilterOption {
  id: string;
  name: string;
  children: FilterOption[];
}

function readOption(json: unknown): FilterOption {
  const from = fields(json);
  return { id: from.text('id'), name: from.text('name'), children: from.list('children', readOption) };
}

/** The departments, which come in one response, or the pages of issuers; loaded anew at every show. */
export function useFilterOptions(isByDepartment: boolean) {
  const loader = usePagedListLoader({
    ...barePages,
    requestMethod: isByDepartment ? Api.guideSelectCateList : Api.guideSelectCreateorList,
    handleData: rowsAs(readOption),
  });

  const choices = loader.data.flatMap((option) => (option.children.length > 0 ? option.children : option));
  return { loader, nameOf: (id: string) => choices.find((option) => option.id === id)?.name };
}
