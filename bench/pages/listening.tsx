import { NavigationBar } from '@/components/NavigationBar';
import { useCurrentUser, accountChanged } from '@/models/User';
import { useEvent } from '@/platform/events';
import { hostEvents } from '@/platform/host';
import {
  useBackKey,
  useHide,
  useOpen,
  usePage,
  usePullDown,
  useReachBottom,
  useShow,
} from '@/platform/navigation';
import { useAppSelector } from '@/store';

import RowsPage from './rows';

declare global {
  /** Every page of this kind that was ever opened. One that has been let go of is gone from its reference. */
  var listeningPages: WeakRef<object>[] | undefined;
}

function note(page: object) {
  globalThis.listeningPages ??= [];
  globalThis.listeningPages.push(new WeakRef(page));
}

/** Listens to all that a page can listen to, each time with a listener that holds on to the page. */
export default function ListeningPage() {
  const page = usePage();
  const holdPage = () => page.isOpen();
  useShow(holdPage);
  useHide(holdPage);
  usePullDown(holdPage);
  useReachBottom(holdPage);
  useBackKey(holdPage);
  useEvent(accountChanged, holdPage);
  useEvent(hostEvents.EventTransferDataNotification, holdPage);
  useAppSelector(holdPage);
  useCurrentUser();
  useOpen(() => {
    note(page);
    page.later(3_600_000, holdPage);
  });

  return (
    <>
      <NavigationBar title="监听" />
      <RowsPage />
    </>
  );
}
