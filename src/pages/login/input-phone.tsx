import { useState } from 'react';

import { color } from '@/base/tokens';
import { StepPage } from '@/components/StepPage';
import { open, useQuery } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Button } from '@/ui/Button';
import { Field } from '@/ui/Field';
import { Text } from '@/ui/Text';
import { NumberStep } from '@/utils/account/NumberStep';

const NUMBER_LENGTH = 11;

export default function InputPhonePage() {
  const { type = NumberStep.wechat } = useQuery<'/pages/login/input-phone'>();
  const [phone, setPhone] = useState('');

  function goOn() {
    if (phone) open('/pages/login/input-sms', { phone, type });
  }

  return (
    <StepPage title={type === NumberStep.wechat ? '输入手机号' : '绑定手机号'} showBack={false}>
      <Field
        placeholder="请输入11位手机号"
        keyboardType="numeric"
        returnKeyType="done"
        autoComplete="tel-national"
        value={phone}
        // A number that is pasted from the contacts comes with blanks, and on an iPhone between invisible marks.
        onChangeText={(text) => setPhone(text.replace(/[\s\u202a-\u202e]/g, ''))}
        left={
          <Text weight="500" style={styles.area}>
            +86
          </Text>
        }
      />
      <Button
        title="下一步"
        size={48}
        kind={phone.length === NUMBER_LENGTH ? 'main' : 'off'}
        onPress={goOn}
      />
    </StepPage>
  );
}

const styles = createStyles({
  area: {
    marginRight: 4,
    paddingRight: 12,
    borderRightWidth: 1,
    borderRightColor: color.border,
    fontSize: 16,
    lineHeight: 20,
  },
});
