import { View } from 'react-native';

import { color, radius } from '@/base/tokens';
import { host } from '@/platform/host';
import { open, usePage } from '@/platform/navigation';
import { useSafeArea } from '@/platform/safeArea';
import { createStyles, px } from '@/platform/size';
import { Icon } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';
import { openUrl } from '@/utils/links/openUrl';
import { privacyAddress } from '@/utils/links/privacyAddress';

export function ConsentRow({ checked, onToggle }: { checked: boolean; onToggle: () => void }) {
  const { bottom } = useSafeArea();
  // Opening a page would close the hosted login, and leave no way back to it.
  const { hostedAs } = usePage();
  const readAgreement = () =>
    hostedAs ? host.showModal('LoginAgreement') : open('/pages/login/agreement', { main: 1 });
  const readPrivacy = () => (hostedAs ? host.showModal('LoginPrivate') : openUrl(privacyAddress));

  return (
    <View style={[styles.row, { marginBottom: bottom + px(12) }]}>
      <Tap role="checkbox" aria-checked={checked} onPress={onToggle} style={[styles.tap, styles.consent]}>
        <View style={[styles.box, checked && styles.ticked]}>
          {checked && <Icon name="check-bold" size={10} color="white" />}
        </View>
        <Text variant="meta" color="ink2">
          登录代表同意
        </Text>
      </Tap>
      <Link title="《用户协议》" onPress={readAgreement} />
      <Link title="《隐私权政策》" onPress={readPrivacy} />
    </View>
  );
}

function Link({ title, onPress }: { title: string; onPress: () => void }) {
  return (
    <Tap role="link" onPress={onPress} style={styles.tap}>
      <Text variant="meta" color="actText">
        {title}
      </Text>
    </Tap>
  );
}

const styles = createStyles({
  row: { flexDirection: 'row', justifyContent: 'center', paddingRight: 14 },
  tap: { height: 44, flexDirection: 'row', alignItems: 'center' },
  consent: { gap: 6, paddingLeft: 14 },
  box: {
    width: 16,
    height: 16,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.pill,
    borderWidth: 1,
    borderColor: color.hint,
  },
  ticked: { borderColor: color.teal, backgroundColor: color.teal },
});
