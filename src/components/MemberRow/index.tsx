/*
 * Draws a member as a row that opens the member when tapped, and a follow button made to fit such
 * a row. The button goes in as the row's child, and the row itself knows nothing of following.
 * Neither keeps state: both show what the given `member` says.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';

import { color, space } from '@/base/tokens';
import type { User } from '@/models/User';
import { createStyles } from '@/platform/size';
import { Avatar } from '@/ui/Avatar';
import { Button } from '@/ui/Button';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';
import { openMember } from '@/utils/links/openMember';

interface MemberRowProps {
  member: User;
  /** The line under the nickname. */
  caption: string;
  /** The certification to mark the avatar with. */
  level?: number;
  /** A control at the right end. */
  children?: ReactNode;
}

/**
 * The row is not one accessible element, since that would hide a button among its children from
 * screen readers. An empty caption takes no line.
 */
export function MemberRow({ member, caption, level, children }: MemberRowProps) {
  return (
    <Tap
      role="link"
      accessible={false}
      feedback="ground"
      onPress={() => openMember(member.id)}
      style={styles.row}
    >
      <Avatar src={member.avatarUrl} size={44} level={level} />
      <View style={styles.content}>
        <View style={styles.words}>
          <Text weight="600" numberOfLines={1}>
            {member.nickName}
          </Text>
          {!!caption && (
            <Text variant="small" color="meta" numberOfLines={1}>
              {caption}
            </Text>
          )}
        </View>
        {children}
      </View>
    </Tap>
  );
}

/**
 * Only reports the press. The title changes once the caller passes a member whose `isFollow` has
 * changed.
 */
export function MemberFollowButton({ member, onPress }: { member: User; onPress: () => void }) {
  return (
    <Button
      kind={member.isFollow ? 'quiet' : 'outline'}
      size={28}
      title={member.isFollow ? '已关注' : '+ 关注'}
      onPress={onPress}
      style={styles.follow}
    />
  );
}

/**
 * The bottom line belongs to `content`, so it starts beside the avatar: 44 + 12 = 56 after the
 * gutter.
 */
const styles = createStyles({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingLeft: space.gutter },
  content: {
    flex: 1,
    minWidth: 0,
    minHeight: 68,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 12,
    paddingRight: space.gutter,
    borderBottomWidth: space.hair,
    borderBottomColor: color.line,
  },
  words: { flex: 1, minWidth: 0 },
  follow: { minWidth: 68 },
});
