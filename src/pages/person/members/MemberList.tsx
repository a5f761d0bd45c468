import type { ReactElement, ReactNode } from 'react';
import { View } from 'react-native';

import { color, space } from '@/base/tokens';
import { PagedList, type PagedListProps } from '@/components/PagedList';
import type { User } from '@/models/User';
import { createStyles } from '@/platform/size';
import { Avatar } from '@/ui/Avatar';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';
import { openMember } from '@/utils/links/openMember';

interface MemberListProps<Item> {
  loader: PagedListProps<Item>['loader'];
  renderItem: (item: Item) => ReactElement;
}

/** A page that is one list of `MemberRow`s, with neither a footer nor an empty view. */
export function MemberList<Item>(props: MemberListProps<Item>) {
  return <PagedList {...props} footer={null} empty={null} />;
}

interface MemberRowProps {
  member: User;
  /** The line under the nickname. */
  caption: string;
  /** A control at the right end. */
  children?: ReactNode;
}

export function MemberRow({ member, caption, children }: MemberRowProps) {
  return (
    <Tap
      role="link"
      accessible={false}
      feedback="ground"
      onPress={() => openMember(member.id)}
      style={styles.row}
    >
      <Avatar src={member.avatarUrl} size={44} />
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
});
