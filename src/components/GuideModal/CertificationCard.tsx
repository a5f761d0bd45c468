/*
 * Tells the member what certification unlocks and leads to the profession form, noting in the
 * store what is to happen after it.
 */
import { open } from '@/platform/navigation';
import { store } from '@/store';
import { AfterCertification, professionActions } from '@/store/profession';
import { Button } from '@/ui/Button';
import { Text } from '@/ui/Text';

import { GuideCard, guideStyles } from './GuideCard';

export function CertificationCard({ unlocks, onClose }: { unlocks: string; onClose: () => void }) {
  // Runs through the popup's `leave` when the button is pressed. The close icon goes straight to
  // `onClose`, so it leaves the store untouched.
  function certify() {
    // Dispatched before the page opens, so the form finds it from its first render.
    store.dispatch(professionActions.inputActionAfterCard(AfterCertification.backToPrompt));
    open('/pages/profession/index');
    onClose();
  }

  return (
    <GuideCard icon="identification-card-duotone" onClose={onClose}>
      {(leave) => (
        <>
          <Text style={guideStyles.line}>{' Vesko是医务工作者社区'}</Text>
          <Text style={guideStyles.line}>{` 完成认证后可${unlocks} `}</Text>
          <Button title="完成认证" size={28} onPress={() => leave(certify)} style={guideStyles.button} />
        </>
      )}
    </GuideCard>
  );
}
