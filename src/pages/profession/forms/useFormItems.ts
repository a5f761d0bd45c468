import type { Id } from '@/base/fields';
import { ProfessionFormItem } from '@/models/ProfessionFormItem';
import type { ProfessionItem } from '@/models/ProfessionItem';
import { type ApiResponse, rowsIn } from '@/services/response';
import { useAppSelector } from '@/store';
import { useLoaded } from '@/utils/loading/useLoaded';

/**
 * The items of a profession's form; until they have come, those that the opener has left in the store. Ask
 * `needItems` for those that are to be sent.
 */
export function useFormItems(
  requestForm: (professionId: Id) => Promise<ApiResponse>,
  profession: ProfessionItem | undefined,
) {
  const heldItems = useAppSelector((state) => state.profession.formItemList);
  const { value, isLoading, need } = useLoaded(
    () => (profession?.id ? requestForm(profession.id) : undefined),
    (data) => rowsIn(data).map(ProfessionFormItem.parseJson),
    { key: profession?.id },
  );
  return { items: value ?? heldItems, isLoading: !!profession?.id && isLoading, needItems: need };
}
