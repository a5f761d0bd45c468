import { useState } from 'react';

import { ProfessionItem } from '@/models/ProfessionItem';
import { useOpen } from '@/platform/navigation';
import { Api } from '@/services/api';
import { attempt, rowsOf } from '@/services/response';

/** `undefined` while they load, and an empty list when they did not come. */
export function useProfessions() {
  const [professions, setProfessions] = useState<readonly ProfessionItem[]>();
  useOpen(async () => {
    setProfessions(rowsOf(await attempt(Api.professionList())).map(ProfessionItem.parseJson));
  });
  return professions;
}
