import { useState } from 'react';
import { View } from 'react-native';

import { AppConfig, settings } from '@/base/settings';
import { color, space } from '@/base/tokens';
import { NavigationBar } from '@/components/NavigationBar';
import { User } from '@/models/User';
import { copyText } from '@/platform/clipboard';
import { confirm, toast, toastSuccess } from '@/platform/dialogs';
import { host } from '@/platform/host';
import { openExternal } from '@/platform/linking';
import { mayCloseAll, open, PageScroll, useShow } from '@/platform/navigation';
import { phone } from '@/platform/phone';
import { useSafeArea } from '@/platform/safeArea';
import { createStyles } from '@/platform/size';
import { useSubmitOnce } from '@/platform/useSubmitOnce';
import { endSession } from '@/services/session';
import { Button } from '@/ui/Button';
import { Row } from '@/ui/Row';
import { Text } from '@/ui/Text';
import { openUrl } from '@/utils/links/openUrl';
import { privacyAddress } from '@/utils/links/privacyAddress';
import { checkStoreVersion, marketAddress } from '@/utils/storeVersion';

import { checkLogin } from './logout/checkLogin';

const { serviceWechatId, footerLines } = settings;

async function copyServiceId() {
  if (await copyText(serviceWechatId)) toast('已复制');
}

async function logOut() {
  if (!(await confirm({ title: '提示', content: '确定要退出登录吗？' }))) return;
  if (!(await mayCloseAll())) return;
  endSession();
  toastSuccess('退出成功');
  await checkLogin();
}

export default function SettingsPage() {
  const [mobile] = useState(() => User.currentUser?.mobile);
  const [clientVersion, setClientVersion] = useState('');
  const [storeVersion, setStoreVersion] = useState<string>();
  const [logOutOnce] = useSubmitOnce(logOut);
  const { bottom } = useSafeArea();

  useShow(() => host.getClientVersion().then(setClientVersion, () => {}));
  useShow(async () => {
    const store = await checkStoreVersion();
    if (store?.isNewer) setStoreVersion(store.version);
  });

  return (
    <>
      <NavigationBar title="设置" />
      <PageScroll style={styles.page} contentContainerStyle={{ paddingBottom: bottom }}>
        <View style={styles.block}>
          <Row label="授权手机号" value={mobile} />
          <Row label="用户协议" onPress={() => open('/pages/login/agreement', { main: 1 })} />
          <Row label="隐私协议" onPress={() => openUrl(privacyAddress)} />
          <Row label="联系人微信号">
            <Text selectable suppressHighlighting onPress={copyServiceId} style={styles.beforeEnd}>
              {serviceWechatId}
            </Text>
            <Button kind="quiet" size={26} title="复制" onPress={copyServiceId} />
          </Row>
          <Row
            label="注销账号"
            onPress={() => toast(`请添加人工客服微信 ${serviceWechatId}, 会有专人为您处理`)}
          />
          <Row last label="版本号" value={`${clientVersion}.${AppConfig.version}`} />
        </View>
        {storeVersion !== undefined && (
          <View style={styles.block}>
            <Row
              last
              label="版本更新"
              onPress={() => openExternal(phone.isIos ? settings.appStoreAddress : marketAddress)}
            >
              <Text color="meta" style={styles.beforeEnd}>{`${storeVersion}.${AppConfig.version}`}</Text>
              <Text color="actText">点击更新</Text>
            </Row>
          </View>
        )}
        <Button kind="quiet" title="退出登录" onPress={logOutOnce} style={styles.logOut} />
        <View style={styles.footer}>
          <Text variant="micro" color="meta">
            {footerLines.years}
          </Text>
          <Text variant="micro" color="meta">
            {footerLines.holder}
          </Text>
        </View>
      </PageScroll>
    </>
  );
}

const styles = createStyles({
  page: { backgroundColor: color.ground },
  block: { marginTop: 8 },
  beforeEnd: { flexShrink: 1, marginRight: 10 },
  logOut: { marginTop: 24, marginHorizontal: space.form },
  footer: { flex: 1, alignItems: 'center', justifyContent: 'flex-end', gap: 2, padding: space.form },
});
