import type { ComponentProps } from 'react';
import { Animated, View } from 'react-native';

import { color, radius } from '@/base/tokens';
import { LeftComponent } from '@/components/BarButtons';
import { BAR_HEIGHT, BarIcon } from '@/components/NavigationBar';
import { useSafeArea } from '@/platform/safeArea';
import { createStyles } from '@/platform/size';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

interface CircleNavHeaderProps {
  onQrcode: () => void;
  onShare: () => void;
  /** Given for an administrator, who then sees "管理". */
  onManage?: () => void;
  /** For all that stands at the right. */
  actionsStyle?: ComponentProps<typeof Animated.View>['style'];
}

/** The dark controls over the light top of the circle home and the station home. */
export function CircleNavHeader({ onQrcode, onShare, onManage, actionsStyle }: CircleNavHeaderProps) {
  const { top } = useSafeArea();
  return (
    <View style={[styles.row, { marginTop: top }]}>
      <LeftComponent />
      <Animated.View style={[styles.actions, actionsStyle]}>
        {onManage && (
          <Tap onPress={() => onManage()} hitSlop={{ top: 13, bottom: 13 }} style={styles.manage}>
            <Text variant="micro" color="white" weight="600">
              管理
            </Text>
          </Tap>
        )}
        <BarIcon label="二维码" icon="qr-code" onPress={onQrcode} />
        <BarIcon label="分享小组" icon="share-fat" onPress={onShare} />
      </Animated.View>
    </View>
  );
}

const styles = createStyles({
  row: { height: BAR_HEIGHT, flexDirection: 'row', justifyContent: 'space-between' },

  actions: { flexDirection: 'row', alignItems: 'center' },
  manage: {
    height: 18,
    justifyContent: 'center',
    marginRight: 8,
    paddingHorizontal: 10,
    borderRadius: radius.pill,
    backgroundColor: color.tealDeep,
  },
});
