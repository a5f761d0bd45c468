/*
 * Two hooks get the department list with the same request. `useDepartments` asks the server
 * straight away, while `useKeptDepartments` reads storage first and asks only if that gave an
 * empty list. A list fetched that way is stored, so later visits can do without the request.
 */
import { useState } from 'react';

import { CircleListType } from '@/models/CircleStation';
import { readDepartments } from '@/models/Department';
import { useOpen } from '@/platform/navigation';
import { VE } from '@/platform/storage';
import { useLoadingOverlay } from '@/platform/useLoadingOverlay';
import { Api } from '@/services/api';
import { rowsIn } from '@/services/response';
import { useLoaded } from '@/utils/loading/useLoaded';

import type { Departments } from './useDepartmentChoice';

/**
 * One shared array, so the fallback stays the same object from render to render.
 */
const NONE: Departments = [];

const askForDepartments = () => Api.queryCircleConfig({ type: CircleListType.departments });

/** Every department there is, loaded under the overlay. `arrange` makes of them what the page works with. */
export function useDepartments<Lists>(arrange: (all: Departments) => Lists, overlay = '加载中...') {
  const departments = useLoaded(askForDepartments, (data) => arrange(readDepartments(rowsIn(data))));
  useLoadingOverlay(departments.isLoading, overlay);
  return departments;
}

/** The departments as the server first listed them on this phone; `undefined` until that is known. */
export function useKeptDepartments(storageKey: string): Departments | undefined {
  const [kept, setKept] = useState<Departments>();
  useOpen(async () => setKept(readDepartments(await VE.getStorage(storageKey))));

  // An empty answer is passed on but not stored, so it cannot replace a list with departments in
  // it.
  function readAndKeep(data: unknown) {
    const records = readDepartments(rowsIn(data));
    if (records.length > 0) VE.setStorageSync(storageKey, records);
    return records;
  }
  // Before storage has been read `kept` is `undefined`, not empty. This is false then, and no
  // request starts too early.
  const isMissing = kept?.length === 0;
  const loaded = useLoaded(() => (isMissing ? askForDepartments() : undefined), readAndKeep, {
    key: String(isMissing),
  });
  useLoadingOverlay(isMissing && loaded.isLoading, '加载中...');

  if (!isMissing) return kept;
  // Once loading has ended without a value, the caller gets an empty list and no longer waits on
  // `undefined`.
  return loaded.value ?? (loaded.isLoading ? undefined : NONE);
}
