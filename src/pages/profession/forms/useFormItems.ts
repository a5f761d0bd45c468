import { useEffect, useState } from 'react';

import type { Id } from '@/base/fields';
import { ProfessionFormItem } from '@/models/ProfessionFormItem';
import type { ProfessionItem } from '@/models/ProfessionItem';
import { useIsShown } from '@/platform/navigation';
import { type ApiResponse, hearResponse, rowsOf, succeeded } from '@/services/response';
import { store, useAppSelector } from '@/store';
import { professionActions } from '@/store/profession';

interface LoadedForm {
  profession: ProfessionItem;
  items: readonly ProfessionFormItem[];
}

/**
 * The items of a profession's form. The certification and the history page above it share one list in the
 * store, so only the page in front writes there, and it asks again when it finds another page's list.
 * While `isLoading` they are another form's, and must not be sent.
 */
export function useFormItems(
  requestForm: (professionId: Id) => Promise<ApiResponse>,
  profession: ProfessionItem | undefined,
) {
  const isShown = useIsShown();
  const heldItems = useAppSelector((state) => state.profession.formItemList);
  const [loaded, setLoaded] = useState<LoadedForm>();
  const [settledId, setSettledId] = useState<Id>();
  const isUpToDate = loaded?.profession === profession && loaded?.items === heldItems;

  useEffect(() => {
    if (!isShown || !profession?.id || isUpToDate) return undefined;
    return hearResponse(requestForm(profession.id), (response) => {
      setSettledId(profession.id);
      if (!succeeded(response)) return;
      const items = rowsOf(response).map(ProfessionFormItem.parseJson);
      setLoaded({ profession, items });
      store.dispatch(professionActions.setFormItems(items));
    });
  }, [isShown, isUpToDate, profession, requestForm]);

  return {
    items: loaded && loaded.profession.id === profession?.id ? loaded.items : heldItems,
    isLoading: !!profession?.id && profession.id !== settledId,
  };
}
