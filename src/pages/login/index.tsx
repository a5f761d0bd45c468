import { useState } from 'react';
import { View } from 'react-native';

import { color, radius } from '@/base/tokens';
import { BarIcon } from '@/components/NavigationBar';
import { toast } from '@/platform/dialogs';
import { host } from '@/platform/host';
import { mayCloseAll, useBackKey, useOpen, useQuery } from '@/platform/navigation';
import { phone } from '@/platform/phone';
import { useSafeArea } from '@/platform/safeArea';
import { createStyles } from '@/platform/size';
import { LOGIN_ENDED_TEXT } from '@/services/request';
import { Avatar } from '@/ui/Avatar';
import { Button } from '@/ui/Button';
import { Icon } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';
import { hasCompleteAccount } from '@/utils/account/completeAccount';

import { ConsentRow } from './entrance/ConsentRow';
import { LoginScene } from './entrance/LoginScene';
import { useLoginOffer } from './entrance/useLoginOffer';
import { useWaysIn } from './entrance/useWaysIn';

async function leaveApp() {
  if (await mayCloseAll()) await host.exitApplication();
}

export default function LoginPage() {
  const { endedFor } = useQuery<'/pages/login/index'>();
  const { top } = useSafeArea();
  const [consentChecked, setConsentChecked] = useState(false);
  const [wantsOtherAccount, setWantsOtherAccount] = useState(false);
  const { quickAccount, showWechat, showPhone, versionCheckMode } = useLoginOffer({
    onVersionCheck: () => setConsentChecked(false),
  });
  const ways = useWaysIn(versionCheckMode);
  const showOtherWays = wantsOtherAccount || !quickAccount;
  // The pages under an ended login can do nothing without a new one.
  useBackKey(leaveApp, phone.isAndroid || !hasCompleteAccount());
  useOpen(() => {
    if (endedFor) toast(LOGIN_ENDED_TEXT);
  });

  const withConsent = (logIn: () => unknown) => () => {
    if (consentChecked) logIn();
    else toast('请先勾选同意用户协议及隐私政策');
  };

  return (
    <View style={styles.page}>
      <LoginScene raised={!showOtherWays}>
        {showOtherWays ? (
          <>
            {showWechat && (
              <Button
                title="微信登录"
                icon="wechat-logo-fill"
                size={48}
                onPress={withConsent(ways.byWechat)}
              />
            )}
            {showPhone && (
              <Button
                title="手机号登录"
                icon="device-mobile"
                kind={showWechat ? 'quiet' : 'main'}
                size={48}
                onPress={withConsent(ways.byPhone)}
              />
            )}
            {phone.isIos && (
              <Tap label="通过 Apple 登录" onPress={withConsent(ways.byApple)} style={styles.apple}>
                <Icon name="apple-logo-fill" size={24} />
              </Tap>
            )}
          </>
        ) : (
          <>
            <View style={styles.account}>
              <Avatar src={quickAccount.avatar} size={62} />
              <Text variant="title" numberOfLines={1}>
                {quickAccount.nickName}
              </Text>
            </View>
            <Button
              title="登录此账号"
              size={48}
              onPress={withConsent(() => ways.byLastAccount(quickAccount))}
            />
            <Tap
              disabled={ways.isQuickLoginRunning}
              onPress={() => setWantsOtherAccount(true)}
              style={styles.otherAccount}
            >
              <Text color="ink2">其他账号</Text>
            </Tap>
          </>
        )}
      </LoginScene>
      <ConsentRow checked={consentChecked} onToggle={() => setConsentChecked(!consentChecked)} />
      {showOtherWays && quickAccount && (
        <View style={[styles.close, { top }]}>
          <BarIcon label="关闭" icon="x" color="ink" onPress={() => setWantsOtherAccount(false)} />
        </View>
      )}
    </View>
  );
}

const centredTap = { alignSelf: 'center', alignItems: 'center', justifyContent: 'center' } as const;

const styles = createStyles({
  page: { flex: 1 },
  apple: {
    ...centredTap,
    width: 48,
    height: 48,
    marginTop: 4,
    borderRadius: radius.pill,
    borderWidth: 1,
    borderColor: color.border,
  },
  account: { alignItems: 'center', gap: 10, marginTop: 8, marginBottom: 14 },
  otherAccount: { ...centredTap, height: 44, marginTop: -6, paddingHorizontal: 20 },
  close: { position: 'absolute', left: 5 },
});
