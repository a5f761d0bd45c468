import { ProfessionInfo } from '@/models/ProfessionInfo';
import { usePage } from '@/platform/navigation';
import { Api } from '@/services/api';
import { store } from '@/store';
import { professionActions } from '@/store/profession';
import { useLoaded } from '@/utils/loading/useLoaded';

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
  const page = usePage();

  function read(data: unknown) {
    if (!page.isOnTop()) return undefined;
    const fresh = ProfessionInfo.parseJson(data);
    holdAsDraft(fresh);
    return fresh;
  }
  return useLoaded(() => Api.userProfession({ userId: '' }), read, { everyShow: true }).value;
}
