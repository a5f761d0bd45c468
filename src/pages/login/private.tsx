import { WebFrame } from '@/platform/WebFrame';
import { privacyAddress } from '@/utils/links/privacyAddress';

import { TermsBar } from './terms/TermsBar';

export default function PrivacyPage() {
  return (
    <>
      <TermsBar title="隐私" screen="LoginPrivate" />
      <WebFrame address={privacyAddress} />
    </>
  );
}
