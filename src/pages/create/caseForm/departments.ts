import { useEffect, useState } from 'react';

import { asList, fields, isRecord } from '@/base/fields';
import { settings } from '@/base/settings';
import { CircleListType } from '@/models/CircleStation';
import { useOpen, useQuery } from '@/platform/navigation';
import { VE } from '@/platform/storage';
import { attempt, rowsOf } from '@/services/answer';
import { Api } from '@/services/api';

const REMEMBERED_KEY = 'home-create-circle';

export interface Department {
  /** A number, as the server sends it and takes it back. */
  id: number;
  title: string;
}

/** The flat form leaves its one department on the device, the structured form its list. */
export type Remembered = Department | Department[];

export function readDepartment(json: unknown): Department {
  const from = fields(json);
  return { id: from.count('id'), title: from.text('title') };
}

const readDepartments = (json: unknown) => asList(json, readDepartment).filter(({ id }) => id > 0);

export async function readRemembered(): Promise<Remembered | undefined> {
  const stored = await VE.getStorage(REMEMBERED_KEY);
  if (Array.isArray(stored)) return readDepartments(stored);
  return isRecord(stored) ? readDepartments([stored])[0] : undefined;
}

/** Leaves `value` for the next case once it is replaced or the form closes. */
export function useRemember(value: Remembered | undefined) {
  useEffect(() => value && (() => VE.setStorageSync(REMEMBERED_KEY, value)), [value]);
}

/**
 * All departments, and the one that the case belongs to, whichever answer comes first: the one that the
 * address names, before the remembered one. The home tab names none, so there the remembered one leads.
 */
export function useCaseDepartment<Kept>(remembered: Kept | undefined) {
  const { id, isHome } = useQuery();
  const [all, setAll] = useState<readonly Department[]>([]);
  useOpen(async () => {
    const answer = await attempt(Api.queryCircleConfig({ type: CircleListType.departments }));
    setAll(readDepartments(rowsOf(answer)));
  });

  const named = all.find((department) => department.id === Number(id || settings.defaultIds.department));
  return { all, department: isHome ? (remembered ?? named) : (named ?? remembered) };
}
