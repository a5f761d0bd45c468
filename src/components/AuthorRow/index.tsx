import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';

import { space } from '@/base/tokens';
import type { User } from '@/models/User';
import { createStyles } from '@/platform/size';
import { Avatar } from '@/ui/Avatar';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

interface AuthorRowProps {
  author: User;
  /** What stands under the name. */
  caption?: string;
  /** Puts the caption beside the name, after a smaller avatar. */
  oneLine?: boolean;
  /** A tap on the avatar or the name. */
  onOpenAuthor?: () => void;
  style?: StyleProp<ViewStyle>;
  /** The controls at the right end. */
  children?: ReactNode;
}

/** Who wrote something, on a card and on a detail page alike. It keeps the side margins itself. */
export function AuthorRow({
  author,
  caption,
  oneLine = false,
  onOpenAuthor,
  style,
  children,
}: AuthorRowProps) {
  const avatar = <Avatar src={author.avatarUrl} size={oneLine ? 26 : 30} level={author.personal_auth} />;
  return (
    <View style={[styles.row, style]}>
      {onOpenAuthor ? (
        <Tap label={`${author.nickName}的主页`} hitSlop={7} onPress={onOpenAuthor}>
          {avatar}
        </Tap>
      ) : (
        avatar
      )}
      <View style={[styles.words, oneLine && styles.oneLine]}>
        <Text
          variant="name"
          numberOfLines={1}
          suppressHighlighting
          onPress={onOpenAuthor}
          style={styles.name}
        >
          {author.nickName}
        </Text>
        {!!caption && (
          <Text variant="micro" color="meta" numberOfLines={1} style={styles.caption}>
            {caption}
          </Text>
        )}
      </View>
      {children}
    </View>
  );
}

const styles = createStyles({
  row: {
    height: 34,
    flexDirection: 'row',
    alignItems: 'center',
    marginTop: 14,
    marginHorizontal: space.gutter,
  },
  words: { flex: 1, minWidth: 0, alignItems: 'flex-start', marginHorizontal: 9 },
  oneLine: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  name: { maxWidth: '100%', flexShrink: 1 },
  caption: { maxWidth: '100%', flexShrink: 0 },
});
