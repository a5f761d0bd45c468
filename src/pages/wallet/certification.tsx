import { useState } from 'react';

import { isIdCard } from '@/base/idCard';
import { space } from '@/base/tokens';
import { InputRow } from '@/components/FormPage/InputRow';
import { NavigationBar } from '@/components/NavigationBar';
import { dismissKeyboard } from '@/platform/keyboard';
import { replace, useClose, useExitQuestion, useIsShown } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { useWhen } from '@/platform/useWhen';
import { Button } from '@/ui/Button';
import { useRealNameVerification } from '@/utils/account/RealNameVerification';

import { Caption } from './payout/Caption';

export default function VerificationPage() {
  const [name, setName] = useState('');
  const [idNumber, setIdNumber] = useState('');
  const [isVerified, setVerified] = useState(false);
  const verify = useRealNameVerification(() => setVerified(true));

  const isShown = useIsShown();
  useWhen(isVerified && isShown, () => replace('/pages/wallet/withdraw'));
  useClose(dismissKeyboard);
  useExitQuestion((name !== '' || idNumber !== '') && !isVerified);

  function start() {
    dismissKeyboard();
    void verify(name, idNumber);
  }

  return (
    <>
      <NavigationBar title="实名认证" />
      <Caption>监管要求实名认证</Caption>
      <InputRow label="真实姓名" placeholder="请输入真实姓名" value={name} onChangeText={setName} />
      <InputRow
        label="身份证号"
        placeholder="请输入身份证号"
        autoCorrect={false}
        autoCapitalize="characters"
        value={idNumber}
        onChangeText={setIdNumber}
      />
      <Button
        title="认证信息"
        disabled={!name || !isIdCard(idNumber)}
        onPress={start}
        style={styles.button}
      />
    </>
  );
}

const styles = createStyles({
  button: { marginTop: 32, marginHorizontal: space.form },
});
