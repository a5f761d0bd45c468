import { useState } from 'react';

import type { Departments } from '@/components/DepartmentChooser';
import { useOpen } from '@/platform/navigation';
import { store, useAppSelector } from '@/store';
import { restoreTabbarDesks } from '@/store/issued';

/**
 * The departments chosen for the case tab, or `undefined` until the stored choice has been read: a page that
 * opens at the app's start can be there before it. `onRead` gets the choice at that moment.
 */
export function useTabbarDepartments(onRead?: (chosen: Departments) => unknown) {
  const [isRead, setRead] = useState(false);
  useOpen(async () => {
    await restoreTabbarDesks(store.dispatch);
    setRead(true);
    onRead?.(store.getState().issued.selectedDeskListOfTabbar);
  });

  const chosen = useAppSelector((state) => state.issued.selectedDeskListOfTabbar);
  return isRead ? chosen : undefined;
}
