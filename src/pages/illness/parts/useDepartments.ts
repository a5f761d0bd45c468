import { useState } from 'react';

import { fields, type Id, isRecord, type JsonRecord } from '@/base/fields';
import { createTurns } from '@/base/turns';
import { useShow } from '@/platform/navigation';
import { VE } from '@/platform/storage';
import { Api } from '@/services/api';
import { attempt, dataOf, rowsAs, succeeded } from '@/services/response';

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
  const [departments, setDepartments] = useState<Department[]>([]);
  const [department, setDepartment] = useState<Department>();
  const [takeTurn] = useState(createTurns);

  useShow(async () => {
    if (!isWanted) return;
    const isNewest = takeTurn();
    const response = await attempt(Api.illnessCaseSearch());
    if (!succeeded(response)) return;
    const loaded = rowsAs(readDepartment)(dataOf(response));
    setDepartments(loaded);
    const next = presetId ? loaded.find(({ id }) => Number(id) === Number(presetId)) : await lastChoice();
    if (isNewest() && (next || !presetId)) setDepartment(next);
  });

  function choose(next: Department | undefined) {
    // A show's response that is still on its way must not undo the tap.
    takeTurn();
    setDepartment(next);
    VE.setStorageSync(LAST_CHOICE, next ?? null);
  }

  return { departments, department, choose };
}
