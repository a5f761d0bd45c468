import type { ReactNode } from 'react';
import { View } from 'react-native';

import { space } from '@/base/tokens';
import type { User } from '@/models/User';
import { createStyles } from '@/platform/size';
import { Avatar } from '@/ui/Avatar';
import { Icon } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';
import { openMember } from '@/utils/links/openMember';

const AVATAR = 40;

interface GroupMemberRowProps {
  member: User;
  /** False leaves the place of a missing avatar empty. */
  hasDefaultAvatar?: boolean;
  /** Stands at the right end, as part of the row. */
  note?: ReactNode;
  /** Ends the row with a menu button. */
  onMenu?: (member: User) => unknown;
}

/** A member of a group. A tap opens their page. */
export function GroupMemberRow({ member, hasDefaultAvatar = true, note, onMenu }: GroupMemberRowProps) {
  return (
    <View role="listitem" aria-label={member.nickName} style={styles.row}>
      <Tap role="link" onPress={() => openMember(member.id)} style={styles.member}>
        <View style={styles.avatar}>
          {(hasDefaultAvatar || !!member.avatarUrl) && <Avatar src={member.avatarUrl} size={AVATAR} />}
        </View>
        <Text weight="500" numberOfLines={1} style={styles.name}>
          {member.nickName}
        </Text>
        {note}
      </Tap>
      {onMenu && (
        <Tap label={`管理${member.nickName}`} onPress={() => onMenu(member)} style={styles.menu}>
          <Icon name="dots-three-bold" size={20} color="idle" />
        </Tap>
      )}
    </View>
  );
}

const styles = createStyles({
  row: { height: 60, flexDirection: 'row' },
  member: {
    flex: 1,
    minWidth: 0,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: space.gutter,
  },
  avatar: { width: AVATAR, height: AVATAR },
  name: { flex: 1, minWidth: 0 },
  menu: { width: 49, alignItems: 'center', justifyContent: 'center' },
});
