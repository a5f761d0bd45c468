import { useEffect } from 'react';

import { settings } from '@/base/settings';
import { CircleListType } from '@/models/CircleStation';
import { type Department, hasId, readDepartments } from '@/models/Department';
import { useQuery } from '@/platform/navigation';
import { VE } from '@/platform/storage';
import { Api } from '@/services/api';
import { rowsIn } from '@/services/response';
import { useLoaded } from '@/utils/loading/useLoaded';

const NONE: readonly Department[] = [];

const REMEMBERED_KEY = 'home-create-circle';

/** The flat form leaves its one department on the device, the structured form its list. */
export type Remembered = Department | Department[];

export async function readRemembered(): Promise<Remembered | undefined> {
  const stored = await VE.getStorage(REMEMBERED_KEY);
  return Array.isArray(stored) ? readDepartments(stored) : readDepartments([stored])[0];
}

/** Leaves `value` for the next case once it is replaced or the form closes. */
export function useRemember(value: Readonly<Remembered> | undefined) {
  useEffect(() => value && (() => VE.setStorageSync(REMEMBERED_KEY, value)), [value]);
}

/**
 * All departments, and the one that the case belongs to, whichever response comes first: the one that the
 * address names, before the remembered one. The home tab names none, so there the remembered one leads.
 * `circleId` is what the address names, be it a department or any other circle.
 */
export function useCaseDepartment<Kept>(remembered: Kept | undefined) {
  const { id, isHome } = useQuery<'/pages/create/add-case2'>();
  const { value: all = NONE } = useLoaded(
    () => Api.queryCircleConfig({ type: CircleListType.departments }),
    (data) => readDepartments(rowsIn(data)),
  );

  const named = all.find(hasId(Number(id || settings.defaultIds.department)));
  const circleId = isHome ? undefined : id && (named?.id ?? id);
  return { all, circleId, department: isHome ? (remembered ?? named) : (named ?? remembered) };
}
