import { useRef } from 'react';
import { ScrollView } from 'react-native';

import { host, type HostedScreenName } from '@/platform/host';
import { replace, usePage } from '@/platform/navigation';
import { phone } from '@/platform/phone';
import { createStyles } from '@/platform/size';
import { Button } from '@/ui/Button';
import { Popup } from '@/ui/Popup';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';
import { giveConsent } from '@/utils/account/consent';

/** Asks once for the consent to the terms. Only its two buttons close it. */
export default function ConsentPage() {
  const { hostedAs } = usePage();
  const hasAgreed = useRef(false);

  function agree() {
    if (hasAgreed.current) return;
    hasAgreed.current = true;
    giveConsent();
    host.closeAgreement();
    if (!hostedAs) replace('/pages/login/index');
  }

  return (
    <Popup title="温馨提示" style={styles.card}>
      <ScrollView contentContainerStyle={styles.lines}>
        <Text style={styles.line}>感谢您信任并使用Vesko！</Text>
        <Text color="ink2" style={styles.line}>
          在使用Vesko前，请认真阅读
          <Terms title="《用户协议》" screen="LoginAgreement" />及
          <Terms title="《隐私政策》" screen="LoginPrivate" />
          。您需要同意并接受全部条款后再开始我们的服务。
        </Text>
        <Text color="ink2" style={styles.line}>
          {'我们会一直采取行业领先的安全防护措施来保护您的安全。同时会根据您使用服务的具体功能收集使用信息'}
          {'（可能会涉及地理位置、设备、相册等相关信息）。未经您授权，我们不会向任何第三方提供您的信息'}
        </Text>
      </ScrollView>
      {/* A screen reader presses without touching. */}
      <Button title="同意" onPressIn={agree} onPress={agree} style={styles.agree} />
      <Tap onPress={() => host.exitApplication()} style={styles.decline}>
        <Text color="meta">不同意</Text>
      </Tap>
    </Popup>
  );
}

function Terms({ title, screen }: { title: string; screen: HostedScreenName }) {
  if (phone.isIos) return <Text>{title}</Text>;
  return (
    <Text role="link" color="actText" onPress={() => host.showModal(screen)}>
      {title}
    </Text>
  );
}

const styles = createStyles({
  card: { width: 320, paddingBottom: 8 },
  lines: { gap: 8 },
  line: { fontSize: 14, lineHeight: 22 },
  agree: { marginTop: 20 },
  decline: { height: 44, marginTop: 4, alignItems: 'center', justifyContent: 'center' },
});
