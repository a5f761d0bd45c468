import { notice, openDialog } from '@/platform/dialogs';
import { useObserved } from '@/platform/observed';

import { ActionSheet } from './ActionSheet';
import { ConfirmDialog } from './ConfirmDialog';
import { NoticeBox } from './NoticeBox';

/** Draws the toast, the loading overlay, the confirm dialog and the action sheet, above all else in its root. */
export function Dialogs() {
  const shown = useObserved(notice);
  const asked = useObserved(openDialog);
  return (
    <>
      {shown && asked?.kind !== 'dialog' && <NoticeBox {...shown} />}
      {asked?.kind === 'sheet' && <ActionSheet key={asked.id} {...asked} />}
      {asked?.kind === 'dialog' && <ConfirmDialog key={asked.id} {...asked} />}
    </>
  );
}
