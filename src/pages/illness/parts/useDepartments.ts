import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { fields, type Id, isRecord, type JsonRecord } from '@/base/fields';
import { useShow } from '@/platform/navigation';
import { VE } from '@/platform/storage';
import { Api } from '@/services/api';
import { rowsAs } from '@/services/response';
import { useLoaded } from '@/utils/loading/useLoaded';

const LAST_CHOICE = 'lastSelectIllnessCase';

/** Kept whole, since it is stored as the server gave it. */
interface Department extends JsonRecord {
  id: Id;
  name: string;
}

function readDepartment(json: unknown): Department {
  const from = fields(json);
  return { ...from.json, id: from.id('id'), name: from.text('name') };
}

async function lastChoice() {
  const stored = await VE.getStorage(LAST_CHOICE);
  return isRecord(stored) ? readDepartment(stored) : undefined;
}

/** The assistant's departments. Every show loads them and chooses that of `presetId`, or else the last one chosen. */
export function useDepartments(isWanted: boolean, presetId: string | undefined) {
  const { value: departments } = useLoaded(
    () => (isWanted ? Api.illnessCaseSearch() : undefined),
    rowsAs(readDepartment),
    { everyShow: true },
  );
  const [department, setDepartment] = useState<Department>();
  /** A show's response that is still on its way must not undo a tap. */
  const hasTapped = useRef(false);
  useShow(() => {
    hasTapped.current = false;
  });

  const preset = useEffectEvent(async (among: readonly Department[]) => {
    const next = presetId ? among.find(({ id }) => Number(id) === Number(presetId)) : await lastChoice();
    if (!hasTapped.current && (next || !presetId)) setDepartment(next);
  });
  useEffect(() => {
    if (departments) void preset(departments);
  }, [departments]);

  function choose(next: Department | undefined) {
    hasTapped.current = true;
    setDepartment(next);
    VE.setStorageSync(LAST_CHOICE, next ?? null);
  }

  return { departments: departments ?? [], department, choose };
}
