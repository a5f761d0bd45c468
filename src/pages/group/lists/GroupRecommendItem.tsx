import { View } from 'react-native';

import { space } from '@/base/tokens';
import type { GroupListItem } from '@/models/GroupListItem';
import { openServerPage } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Avatar } from '@/ui/Avatar';
import { Button } from '@/ui/Button';
import { SectionHeading } from '@/ui/SectionHeading';
import { Text } from '@/ui/Text';

import { groupRecommendItemStyles as card } from '../tab/groupTabStyles';
import { RoleTag } from './RoleTag';

interface GroupRecommendItemProps {
  title: string;
  list: readonly GroupListItem[];
  btnTitle: string;
}

/** Cards of groups under a heading; renders nothing for an empty list. Only a card's button takes taps. */
export function GroupRecommendItem({ title, list, btnTitle }: GroupRecommendItemProps) {
  if (list.length === 0) return null;
  return (
    <View role="group" aria-label={title} style={styles.section}>
      <SectionHeading title={title} />
      {list.map((group) => (
        <View key={group.id} role="listitem" aria-label={group.title} style={card.card}>
          <Avatar square src={group.logo.url} size={48} />
          <View style={card.words}>
            <Text numberOfLines={1} style={card.title}>
              {group.title}
            </Text>
            <Text style={card.text}>{`${group.userCount}人加入`}</Text>
          </View>
          <Button title={btnTitle} kind="teal" size={28} onPress={() => openServerPage(group.page)} />
          <RoleTag role={group.userRole} />
        </View>
      ))}
    </View>
  );
}

const styles = createStyles({
  section: { gap: 12, paddingVertical: 12, paddingHorizontal: space.gutter },
});
