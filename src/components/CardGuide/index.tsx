import { View } from 'react-native';

import { screenFrame } from '@/components/HostedScreen';
import { BareAppMark } from '@/images/AppMark';
import { open } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Button } from '@/ui/Button';
import { Sheet } from '@/ui/Sheet';
import { Text } from '@/ui/Text';

const CERTIFICATION_PAGE = '/pages/profession/index';

interface CardGuideProps {
  content?: string;
  /** Given inside a page. Without it the card is a hosted screen. */
  onClose?: () => void;
}

/** What a member without a certified profession sees instead of a feature that needs one. */
export default function CardGuide({ content, onClose }: CardGuideProps) {
  const frame = screenFrame('CardGuide', { onClose });

  function certify() {
    if (onClose) open(CERTIFICATION_PAGE);
    else frame.reply('navigateTo', { page: CERTIFICATION_PAGE });
    frame.close();
  }

  return (
    <Sheet closeIcon shade={0.15} takesBackKey={!!onClose} onClose={frame.close} style={styles.sheet}>
      {(leave) => (
        <View style={styles.panel}>
          <View style={styles.heading}>
            <BareAppMark />
            <Text role="heading" variant="headline">
              亲爱的小Vesko
            </Text>
          </View>
          <Text variant="small" color="ink2" style={styles.text}>
            {content || 'Vesko是医务工作者的社区\n为了社区氛围请您先创建名片认证～'}
          </Text>
          <Button title="创建名片" kind="teal" onPress={() => leave(certify)} style={styles.button} />
        </View>
      )}
    </Sheet>
  );
}

const styles = createStyles({
  sheet: { borderTopLeftRadius: 24, borderTopRightRadius: 24 },
  panel: { minHeight: 259, alignItems: 'center', paddingTop: 35, paddingBottom: 20 },
  heading: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  // The longer line fills 208 exactly, and must not break where a font runs a little wider.
  text: { maxWidth: 216, minHeight: 40, marginTop: 20, lineHeight: 20, textAlign: 'center' },
  button: { width: 310, marginTop: 36 },
});
