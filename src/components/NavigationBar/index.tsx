import { type ReactNode, useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';

import { color, type ColorName, space } from '@/base/tokens';
import { BackArrow } from '@/images/BackArrow';
import { host, type ShareOptions } from '@/platform/host';
import { leave } from '@/platform/navigation';
import { phone } from '@/platform/phone';
import { useSafeArea } from '@/platform/safeArea';
import { createStyles, px } from '@/platform/size';
import { textShadow } from '@/platform/textShadow';
import { Button } from '@/ui/Button';
import { Icon, type IconName } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

/** The height of the bar below the status bar, and the width of each of its buttons. */
export const BAR_HEIGHT = 45;

/** The bar with the status bar above it, in the phone's own units: the room to leave under a floating bar. */
export const useBarHeight = () => useSafeArea().top + px(BAR_HEIGHT);

interface NavigationBarProps {
  title?: string;
  titleColor?: string;
  bgColor?: string;
  /** The ground of the status bar on iOS. */
  barBgColor?: string;
  /** Floats over the top of the page with white icons, and has no ground unless `bgColor` gives one. */
  barStyle?: 'transparent';
  wrapStyle?: StyleProp<ViewStyle>;
  /** False on a page that has nothing behind it. */
  showBack?: boolean;
  /** Called instead of `leave`. */
  handleBack?: () => void;
  backIcon?: ReactNode;
  backIconStyle?: StyleProp<ViewStyle>;
  backIconImageStyle?: StyleProp<ViewStyle>;
  showMore?: boolean;
  onClickMore?: () => void;
  onQrcode?: () => void;
  showShare?: boolean;
  /** Called instead of sharing `shareOptions` as a mini-program card. */
  customHandleShare?: () => void;
  shareOptions?: ShareOptions;
  /** Stands at the right end, and brings its own margin. */
  customRightComponent?: ReactNode;
}

export function NavigationBar({
  title = '',
  titleColor,
  barStyle,
  bgColor,
  barBgColor = color.white,
  wrapStyle,
  showBack = true,
  handleBack,
  backIcon,
  backIconStyle,
  backIconImageStyle,
  showMore,
  onClickMore,
  onQrcode,
  showShare,
  customHandleShare,
  shareOptions,
  customRightComponent,
}: NavigationBarProps) {
  const { top } = useSafeArea();
  const [rightWidth, setRightWidth] = useState(0);
  const floats = barStyle === 'transparent';
  const tint = floats ? 'white' : 'black';
  const ground = floats && !bgColor ? styles.groundless : { backgroundColor: bgColor ?? color.white };

  function share() {
    if (customHandleShare) customHandleShare();
    else if (shareOptions) host.wechatShareMiniApp(shareOptions);
  }

  return (
    <View style={[styles.bar, floats && styles.floating, ground, wrapStyle]}>
      <View style={[{ height: top }, phone.isIos && !floats && { backgroundColor: barBgColor }]} />
      <View style={[styles.row, { paddingHorizontal: Math.max(rightWidth, px(BAR_HEIGHT)) }]}>
        {showBack && (
          <Tap
            label="返回"
            onPress={() => void (handleBack ? handleBack() : leave())}
            style={[styles.back, backIconStyle]}
          >
            <View style={backIconImageStyle}>{backIcon ?? <BackArrow tint={color[tint]} />}</View>
          </Tap>
        )}
        {!!title && (
          <Text
            role="heading"
            variant="bar"
            numberOfLines={1}
            style={[
              styles.title,
              { color: titleColor ?? color.black },
              textShadow(titleColor ?? '#14151A', 0.5),
            ]}
          >
            {title}
          </Text>
        )}
        <View style={styles.right} onLayout={(event) => setRightWidth(event.nativeEvent.layout.width)}>
          {onQrcode && <BarIcon label="二维码" icon="qr-code" color={tint} onPress={onQrcode} />}
          {showMore && <BarIcon label="更多" icon="dots-three-bold" color={tint} onPress={onClickMore} />}
          <View style={styles.end}>
            {customRightComponent}
            {showShare && <BarIcon label="分享" icon="share-fat" color={tint} onPress={share} />}
          </View>
        </View>
      </View>
    </View>
  );
}

interface BarIconProps {
  label: string;
  icon: IconName;
  color?: ColorName;
  onPress?: () => void;
}

/** An icon button of the bar; also for a page's `customRightComponent`. */
export function BarIcon({ label, icon, color: tint = 'black', onPress }: BarIconProps) {
  return (
    <Tap label={label} onPress={() => onPress?.()} style={styles.icon}>
      <Icon name={icon} color={tint} />
    </Tap>
  );
}

/** The quiet button for a page's `customRightComponent`. */
export function BarPill(props: { title: string; icon?: IconName; onPress: () => void }) {
  return <Button {...props} kind="quiet" size={26} style={styles.pill} />;
}

const button = { width: BAR_HEIGHT, height: BAR_HEIGHT, justifyContent: 'center' } as const;
const permeable = { pointerEvents: 'box-none' } as const;

const styles = createStyles({
  bar: { zIndex: 1 },
  floating: { position: 'absolute', top: 0, left: 0, right: 0 },
  // What shows through the bar can be tapped through it.
  groundless: permeable,
  row: { ...permeable, height: BAR_HEIGHT, justifyContent: 'center' },
  back: { ...button, position: 'absolute', top: 0, left: 0, paddingLeft: 16 },
  title: { textAlign: 'center' },
  right: { ...permeable, position: 'absolute', top: 0, right: 0, bottom: 0, flexDirection: 'row' },
  end: {
    ...permeable,
    minWidth: BAR_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
  },
  icon: { ...button, alignItems: 'center' },
  pill: { marginRight: space.gutter },
});
