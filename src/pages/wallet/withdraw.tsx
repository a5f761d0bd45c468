import { useState } from 'react';
import { View } from 'react-native';

import { color, font, space } from '@/base/tokens';
import { NavigationBar } from '@/components/NavigationBar';
import { useCurrentUser } from '@/models/User';
import { AboveKeyboard, FormScrollView } from '@/platform/keyboard';
import { useExitQuestion } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Api } from '@/services/api';
import { BottomBar } from '@/ui/BottomBar';
import { Button } from '@/ui/Button';
import { Field, TextInput } from '@/ui/Field';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';
import { useCodeSending } from '@/utils/account/useCodeSending';

import { toWholeFen, useVerificationCheck, useWithdrawal } from './payout/useWithdrawal';

const masked = (mobile: string) => mobile.replace(/(\d{3})\d*(\d{4})/, '$1****$2');

export default function WithdrawalPage() {
  const phone = useCurrentUser()?.mobile ?? '';
  const [amount, setAmount] = useState('');
  const [code, setCode] = useState('');
  const { available, withdraw, isWithdrawn } = useWithdrawal();
  const { send, canResend, countdown } = useCodeSending(() => Api.aliSmsCode({ phone }));
  useVerificationCheck();
  useExitQuestion((amount !== '' || code !== '') && !isWithdrawn);

  return (
    <>
      <NavigationBar title="提现" />
      <AboveKeyboard>
        <FormScrollView bounces={false}>
          <Text variant="small" color="ink2" style={styles.notice}>
            提现至微信, 将扣除0.6%的手续费
          </Text>
          <View style={styles.form}>
            <View style={styles.spread}>
              <Text>提现金额（元）</Text>
              <Tap hitSlop={12} onPress={() => setAmount(toWholeFen(available))}>
                <Text variant="name" weight="600" color="actText">
                  全部提现
                </Text>
              </Tap>
            </View>
            <View style={styles.amount}>
              <Text variant="page">¥</Text>
              <TextInput
                aria-label="提现金额"
                inputMode="decimal"
                value={amount}
                onChangeText={setAmount}
                style={styles.figures}
              />
            </View>
            <View style={styles.spread}>
              <Text variant="meta" color="meta">{`可提现  ¥${available}`}</Text>
              <Text variant="meta" color="meta">
                {'每日提现上限  ¥500000.00'}
              </Text>
            </View>
            <Text variant="name" weight="400" color="ink2" style={styles.receiver}>
              {`发送验证码至 ${masked(phone)}`}
            </Text>
            <Field
              placeholder="输入验证码"
              inputMode="numeric"
              autoComplete="sms-otp"
              textContentType="oneTimeCode"
              value={code}
              onChangeText={setCode}
              right={
                <Tap disabled={!canResend} hitSlop={13} onPress={() => send()}>
                  <Text variant="name" color={canResend ? 'actText' : 'meta'}>
                    {canResend ? '获取验证码' : `${countdown}s`}
                  </Text>
                </Tap>
              }
            />
          </View>
        </FormScrollView>
        <BottomBar bare kind="buttons">
          <Button title="提现" onPress={() => withdraw(amount, code)} style={styles.button} />
        </BottomBar>
      </AboveKeyboard>
    </>
  );
}

const styles = createStyles({
  notice: { paddingVertical: 10.5, paddingHorizontal: space.form, backgroundColor: color.actTint },
  form: { paddingTop: 22, paddingBottom: space.form, paddingHorizontal: space.form },
  spread: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  amount: {
    height: 64,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    marginBottom: 9,
    borderBottomWidth: space.hair,
    borderBottomColor: color.line,
  },
  figures: { flex: 1, alignSelf: 'stretch', fontSize: font.figure.fontSize, fontWeight: '600' },
  receiver: { marginTop: 34, marginBottom: 11 },
  button: { flex: 1 },
});
