import { useEffect, useState } from 'react';

import { ProfessionInfo } from '@/models/ProfessionInfo';
import { useIsShown } from '@/platform/navigation';
import { Api } from '@/services/api';
import { dataOf, hearResponse, succeeded } from '@/services/response';
import { store } from '@/store';
import { professionActions } from '@/store/profession';

/** What a new certification starts from. */
function holdAsDraft({ formItemList, inputData }: ProfessionInfo) {
  store.dispatch(professionActions.setFormItems(formItemList));
  for (const formItem of formItemList)
    store.dispatch(professionActions.inputFormItem({ formItem, value: inputData[formItem.id] }));
}

/**
 * The member's certification, fetched at every show. A response that comes while the page is covered is
 * dropped: it would overwrite the form being filled above.
 */
export function useOwnProfession() {
  const isShown = useIsShown();
  const [info, setInfo] = useState<ProfessionInfo>();

  useEffect(() => {
    if (!isShown) return undefined;
    return hearResponse(Api.userProfession({ userId: '' }), (response) => {
      if (!succeeded(response)) return;
      const fresh = ProfessionInfo.parseJson(dataOf(response));
      setInfo(fresh);
      holdAsDraft(fresh);
    });
  }, [isShown]);

  return info;
}
