import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { color, radius } from '@/base/tokens';
import { NavigationBar, useBarHeight } from '@/components/NavigationBar';
import { BackArrow } from '@/images/BackArrow';
import type { NewestMembers } from '@/models/NewestMembers';
import { PlatformImage } from '@/platform/Image';
import { createStyles } from '@/platform/size';
import { Faces } from '@/ui/Faces';
import { Text } from '@/ui/Text';

interface HeaderGroundProps {
  /** Its address; without one the ground is light teal. */
  picture: string;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

export function HeaderGround({ picture, style, children }: HeaderGroundProps) {
  return (
    <View style={[styles.ground, style]}>
      {picture !== '' && <PlatformImage src={picture} style={StyleSheet.absoluteFill} />}
      {children}
    </View>
  );
}

/** Keeps a header's content clear of the bar that floats over it. */
export function BarRoom() {
  return <View style={{ height: useBarHeight() }} />;
}

/** A bar with only its white back arrow, on a dark disc, since the white list scrolls under it too. */
export function FloatingBack() {
  return (
    <NavigationBar
      barStyle="transparent"
      backIcon={<BackArrow tint={color.white} />}
      backIconImageStyle={styles.disc}
    />
  );
}

interface MemberCountProps {
  members: NewestMembers | undefined;
  onTop?: 'first' | 'last';
}

/** The newest members' faces and the number of all. Renders nothing without faces. */
export function MemberCount({ members, onTop }: MemberCountProps) {
  if (!members?.user_list.length) return null;
  return (
    <View style={styles.members}>
      <Faces members={members.user_list} size={25} onTop={onTop} />
      <Text variant="meta" color="ink2">{`${members.user_count}人加入`}</Text>
    </View>
  );
}

const styles = createStyles({
  ground: { paddingBottom: 14, backgroundColor: color.tealPale },
  disc: {
    width: 28,
    height: 28,
    alignItems: 'center',
    justifyContent: 'center',
    marginLeft: -4,
    paddingRight: 2,
    borderRadius: radius.pill,
    backgroundColor: color.shade,
  },
  members: { flexDirection: 'row', alignItems: 'center', gap: 6 },
});
