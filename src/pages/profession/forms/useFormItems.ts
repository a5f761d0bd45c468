import { useEffect, useState } from 'react';

import type { Id } from '@/base/fields';
import { ProfessionFormItem } from '@/models/ProfessionFormItem';
import type { ProfessionItem } from '@/models/ProfessionItem';
import { useIsShown } from '@/platform/navigation';
import { accepted, type ApiResponse, hearResponse, rowsOf, succeeded } from '@/services/response';
import { store, useAppSelector } from '@/store';
import { professionActions } from '@/store/profession';

interface LoadedForm {
  profession: ProfessionItem;
  items: readonly ProfessionFormItem[];
}

/**
 * The items of a profession's form. The certification and the history page above it share one list in the
 * store, so only the page in front writes there, and it asks again when it finds another page's list.
 * Until they have loaded they are another form's: ask `checkLoaded` before sending them.
 */
export function useFormItems(
  requestForm: (professionId: Id) => Promise<ApiResponse>,
  profession: ProfessionItem | undefined,
) {
  const isShown = useIsShown();
  const heldItems = useAppSelector((state) => state.profession.formItemList);
  const [loaded, setLoaded] = useState<LoadedForm>();
  const [settledId, setSettledId] = useState<Id>();
  const [retries, setRetries] = useState(0);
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
  }, [isShown, isUpToDate, profession, requestForm, retries]);

  const ownItems = loaded && loaded.profession.id === profession?.id ? loaded.items : undefined;

  return {
    items: ownItems ?? heldItems,
    isLoading: !!profession?.id && profession.id !== settledId,

    /** False after a failed load: then the member is told, and the form is asked for again. */
    checkLoaded() {
      if (ownItems) return true;
      setSettledId(undefined);
      setRetries(retries + 1);
      return accepted(undefined);
    },
  };
}
