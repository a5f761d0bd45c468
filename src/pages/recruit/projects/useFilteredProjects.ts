/*
 * Keeps the three choices that narrow the list of projects, offers the options for each, and
 * restarts the paged list when a choice changes. Disease and region options are loaded, the states
 * are fixed here. `filterArguments` turns the choices into request arguments, both for the
 * loader's `requestData` and for the restart.
 */
import { useState } from 'react';

import { fields } from '@/base/fields';
import { usePagedListLoader } from '@/components/PagedList';
import { RecruitProject } from '@/models/RecruitProject';
import { Api } from '@/services/api';
import { rowsAs } from '@/services/response';
import { useLoaded } from '@/utils/loading/useLoaded';

export interface FilterOption {
  id: string;
  name: string;
}

/**
 * `FilterKind` is derived from this list, so a kind added here also needs an entry in
 * `unrestricted`, in `restrictions` and, to have an effect, in `filterArguments`.
 */
export const filterKinds = ['disease', 'region', 'state'] as const;

type FilterKind = (typeof filterKinds)[number];
type Choices = Record<FilterKind, FilterOption>;

export const unrestricted: Choices = {
  disease: { id: '0', name: '全部疾病' },
  region: { id: '0', name: '全部地区' },
  state: { id: '0', name: '招募状态' },
};

const states = [
  { id: '1', name: '招募中' },
  { id: '-1', name: '已结束' },
];

/** The arguments of `Api.projectList` for these choices. */
export const filterArguments = ({ disease, region, state }: Choices) => ({
  diseaseId: disease.id,
  provinceId: region.id,
  recruitStatus: state.id,
});

const optionsBy = (idKey: string, nameKey: string) =>
  rowsAs((row): FilterOption => ({ id: fields(row).text(idKey), name: fields(row).text(nameKey) }));

/** An empty list keeps the diseases of an earlier show. */
function readDiseases(data: unknown) {
  const diseases = optionsBy('id', 'name')(data);
  return diseases.length > 0 ? diseases : undefined;
}

export type ProjectFilters = ReturnType<typeof useFilteredProjects>['filters'];

/** The list of projects and its three filters. With `everyShow` the filters' options are loaded at each show. */
export function useFilteredProjects({ everyShow }: { everyShow: boolean }) {
  const diseases = useLoaded(() => Api.diseaseList(), readDiseases, { everyShow }).value;
  const regions = useLoaded(() => Api.regionList(), optionsBy('province_id', 'province'), {
    everyShow,
  }).value;
  const [chosen, setChosen] = useState(unrestricted);
  const [openKind, setOpenKind] = useState<FilterKind>();

  const projects = usePagedListLoader({
    requestMethod: Api.projectList,
    requestData: filterArguments(chosen),
    handleData: rowsAs(RecruitProject.parseJson),
  });

  const restrictions = { disease: diseases ?? [], region: regions ?? [], state: states };
  const close = () => setOpenKind(undefined);

  // Choosing the current option again just closes the panel and sends no request. `next` is handed
  // to `getData` directly because `setChosen` takes effect at the next render: `chosen` still
  // holds the former choice here.
  function choose(kind: FilterKind, option: FilterOption) {
    close();
    if (option.id === chosen[kind].id) return;
    const next = { ...chosen, [kind]: option };
    setChosen(next);
    projects.getData('restart', filterArguments(next));
  }

  return {
    projects,
    filters: {
      chosen,
      openKind,
      // The unrestricted entry comes first, so a filter can be lifted again. It is the sole option
      // while the diseases or regions have not arrived.
      optionsOf: (kind: FilterKind) => [unrestricted[kind], ...restrictions[kind]],
      // One kind is open at most: a tap on the open one closes it, a tap on another switches over.
      toggle: (kind: FilterKind) => setOpenKind(kind === openKind ? undefined : kind),
      choose,
      close,
    },
  };
}
