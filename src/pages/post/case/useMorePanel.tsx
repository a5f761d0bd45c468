/*
 * A single state value decides whether nothing, the panel or the form is on screen, so the two are
 * never open together. The caller gets a function that opens the panel and an element that it must
 * draw itself.
 */
import { useState } from 'react';

import { createStyles } from '@/platform/size';
import { Api } from '@/services/api';
import { Choice } from '@/ui/Dialogs/ActionSheet';
import { Band } from '@/ui/Divider';
import { Icon } from '@/ui/Icon';
import { Sheet } from '@/ui/Sheet';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

import { EmailInputModal } from './EmailInputModal';

/** The panel "更多" and the form to which it leads: the server mails the case as a PDF. */
export function useMorePanel(caseId: string) {
  // Leaving 'form' unmounts the form, and the typed address goes with it.
  const [shown, setShown] = useState<'panel' | 'form'>();
  const close = () => setShown(undefined);

  const overlay = (
    <>
      {shown === 'panel' && <MorePanel onSendPdf={() => setShown('form')} onClose={close} />}
      {shown === 'form' && (
        <EmailInputModal sendPost={(email) => Api.illnessCasePdf({ id: caseId, email })} onClose={close} />
      )}
    </>
  );
  // `as const` makes this a tuple, so each place keeps its own type when taken apart.
  return [() => setShown('panel'), overlay] as const;
}

/**
 * Both ways out hand their callback to the sheet's `leave`: one swaps the panel for the form, the
 * other closes it.
 */
function MorePanel({ onSendPdf, onClose }: { onSendPdf: () => void; onClose: () => void }) {
  return (
    <Sheet title="更多" shadeCloses={false} onClose={onClose}>
      {(leave) => (
        <>
          <Tap onPress={() => leave(onSendPdf)} style={styles.entry}>
            <Icon name="file-pdf-duotone" size={34} />
            <Text variant="meta">发送PDF</Text>
          </Tap>
          <Band />
          <Choice row={{ label: '取消' }} onPress={() => leave(onClose)} />
        </>
      )}
    </Sheet>
  );
}

const styles = createStyles({
  entry: { alignSelf: 'center', alignItems: 'center', gap: 7, paddingHorizontal: 24, paddingBottom: 24 },
});
