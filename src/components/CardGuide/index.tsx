import { View } from 'react-native';
import Svg, { Path } from 'react-native-svg';

import { color } from '@/base/tokens';
import { Button } from '@/components/Button';
import { screenFrame } from '@/components/HostedScreen';
import { Sheet } from '@/components/Sheet';
import { Text } from '@/components/Text';
import { open } from '@/platform/navigation';
import { createStyles, px } from '@/platform/size';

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
    else frame.answer('navigateTo', { page: CERTIFICATION_PAGE });
    frame.close();
  }

  return (
    <Sheet closeIcon shade={0.15} takesBackKey={!!onClose} onClose={frame.close} style={styles.sheet}>
      {(leave) => (
        <View style={styles.panel}>
          <View style={styles.heading}>
            <Logo />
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

function Logo() {
  return (
    <Svg width={px(26)} height={px(19)} viewBox="3 6.3 19.6 14.3">
      <Path
        d="M4.6 8.6h3.3l4.9 9.6 4.9-9.6H21"
        fill="none"
        stroke={color.teal}
        strokeWidth={2.8}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </Svg>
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
