/*
 * Draws the head of a comment or a reply. The avatar and the line beside it are separate
 * components because their callers place them differently: `CommentRow` sets the avatar next to
 * the whole column, `Replies` next to the line alone.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';

import type { User } from '@/models/User';
import { createStyles } from '@/platform/size';
import { Avatar } from '@/ui/Avatar';
import { Icon } from '@/ui/Icon';
import { Tag } from '@/ui/Tag';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';
import { openMember } from '@/utils/links/openMember';

/**
 * `hitSlop` widens the touch area without moving the layout: nominally 30 + 2 × 7 = 44 for a
 * comment, and 18 + 2 × 7 = 32 for a reply.
 */
export function WriterAvatar({ user, size = 30 }: { user: User; size?: number }) {
  return (
    <Tap label={`${user.nickName}的主页`} hitSlop={7} onPress={() => openMember(user.id)}>
      <Avatar src={user.avatarUrl} size={size} level={user.personal_auth} />
    </Tap>
  );
}

export interface BylineProps {
  name: string;
  onPressName?: () => void;
  /** Marks the writer as the author of the post. */
  isAuthor?: boolean;
  time?: string;
  /** Shows the three dots. */
  onMore?: () => void;
  /** At the right end. */
  end?: ReactNode;
}

/** Who wrote a comment or a reply, and when. */
export function Byline({ name, onPressName, isAuthor, time, onMore, end }: BylineProps) {
  return (
    <View style={styles.line}>
      <Text
        variant="small"
        color="ink2"
        weight="500"
        numberOfLines={1}
        suppressHighlighting
        onPress={onPressName}
        style={styles.name}
      >
        {name}
      </Text>
      {isAuthor && <Tag title="作者" tone="teal" />}
      <Text variant="meta" color="meta" numberOfLines={1} style={styles.time}>
        {time}
      </Text>
      {onMore && (
        <Tap label="更多" hitSlop={12} onPress={onMore}>
          <Icon name="dots-three-bold" size={18} color="idle" />
        </Tap>
      )}
      {end}
    </View>
  );
}

/**
 * A long name is cut short, since it may shrink and the time may not. The time also takes the free
 * width, which keeps the dots and `end` at the right edge; its text is therefore rendered even
 * when `time` is undefined.
 */
const styles = createStyles({
  line: { flexGrow: 1, flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 6 },
  name: { flexShrink: 1 },
  time: { flexGrow: 1, flexShrink: 0, marginLeft: 2 },
});
