import { useState } from 'react';

import { NavigationBar } from '@/components/NavigationBar';
import { ProfessionFormItem } from '@/models/ProfessionFormItem';
import { useBackKey, useExitQuestion } from '@/platform/navigation';
import { Api } from '@/services/api';
import { rowsAs } from '@/services/response';
import { useRealNameVerification } from '@/utils/account/RealNameVerification';
import { useLoaded } from '@/utils/loading/useLoaded';

import { CertificateStep } from './authentication/CertificateStep';
import { type Identity, IdentityStep } from './authentication/IdentityStep';
import { PracticeStep } from './authentication/PracticeStep';
import { Step } from './authentication/StepForm';
import { useCertificate } from './authentication/useCertificate';
import { DOCTOR_ROLE, usePractice } from './authentication/usePractice';

/** The three steps by which a doctor asks for recruiting rights. What is entered survives a step back. */
export default function AuthenticationPage() {
  const [step, setStep] = useState<number>(Step.identity);
  const [identity, setIdentity] = useState<Identity>({ name: '', idNumber: '' });
  const { need: needFormItems } = useLoaded(
    () => Api.professionForm({ professionId: DOCTOR_ROLE }),
    rowsAs(ProfessionFormItem.parseJson),
  );
  /** The server has accepted the identity as it stands in the form. */
  const [isVerified, setVerified] = useState(false);
  const goOn = () => setStep((former) => Math.max(former, Step.practice));
  const verify = useRealNameVerification(() => {
    setVerified(true);
    goOn();
  });
  const practice = usePractice(() => setStep(Step.certificate));
  const certificate = useCertificate();

  useBackKey(() => setStep(step - 1), step > Step.identity, { keepsSwipeBack: true });
  useExitQuestion((identity.name !== '' || identity.idNumber !== '') && !certificate.isSent, {
    content: '医生认证尚未完成，是否退出?',
  });

  return (
    <>
      <NavigationBar title="医生认证" />
      {step === Step.identity && (
        <IdentityStep
          identity={identity}
          onChange={(change) => {
            setVerified(false);
            setIdentity((former) => ({ ...former, ...change }));
          }}
          isVerified={isVerified}
          onVerify={() => (isVerified ? goOn() : verify(identity.name, identity.idNumber))}
        />
      )}
      {step === Step.practice && <PracticeStep needFormItems={needFormItems} practice={practice} />}
      {step === Step.certificate && <CertificateStep certificate={certificate} />}
    </>
  );
}
