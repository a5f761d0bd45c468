import { space } from '@/base/tokens';
import { InputRow } from '@/components/FormPage/InputRow';
import { createStyles } from '@/platform/size';
import { Button } from '@/ui/Button';
import { Text } from '@/ui/Text';

import { Step, StepForm } from './StepForm';

const ID_NUMBER_LENGTH = 18;

export interface Identity {
  name: string;
  idNumber: string;
}

interface IdentityStepProps {
  identity: Identity;
  onChange: (change: Partial<Identity>) => void;
  isVerified: boolean;
  /** For a verified identity too, which only goes on. */
  onVerify: () => void;
}

export function IdentityStep({ identity, onChange, isVerified, onVerify }: IdentityStepProps) {
  const { name, idNumber } = identity;
  const isValid = name !== '' && idNumber.length === ID_NUMBER_LENGTH;
  return (
    <StepForm
      step={Step.identity}
      heading="请填写您的实名信息"
      buttons={<Button title={isVerified ? '下一步' : '去实名认证'} disabled={!isValid} onPress={onVerify} />}
    >
      <InputRow
        required
        label="真实姓名"
        placeholder="请输入姓名"
        value={name}
        onChangeText={(text) => onChange({ name: text })}
      />
      <InputRow
        required
        label="身份证号"
        placeholder="请输入身份证号"
        autoCorrect={false}
        value={idNumber}
        onChangeText={(text) => onChange({ idNumber: text })}
      />
      <Text variant="meta" color="meta" style={styles.note}>
        根据国家法律规定，需要对您进行身份认证
      </Text>
    </StepForm>
  );
}

const styles = createStyles({
  note: { marginTop: 12, marginHorizontal: space.form },
});
