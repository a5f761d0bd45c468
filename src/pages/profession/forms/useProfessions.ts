import { ProfessionItem } from '@/models/ProfessionItem';
import { Api } from '@/services/api';
import { rowsIn } from '@/services/response';
import { useLoaded } from '@/utils/loading/useLoaded';

const NONE: readonly ProfessionItem[] = [];

/** `undefined` while they load, and an empty list as long as they have not come. */
export function useProfessions() {
  const { value, isLoading } = useLoaded(Api.professionList, (data) =>
    rowsIn(data).map(ProfessionItem.parseJson),
  );
  return value ?? (isLoading ? undefined : NONE);
}
