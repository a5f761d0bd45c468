import { View } from 'react-native';

import { Text } from '@/ui/Text';

import { groupRecommendItemStyles } from '../tab/groupTabStyles';

const ROLE_NAMES: Record<number, string> = { 1: '管理员', 2: '组长' };

/** Sits in the upper left corner of a group's card or icon. An ordinary member has none. */
export function RoleTag({ role }: { role: number }) {
  const name = ROLE_NAMES[role];
  if (!name) return null;
  return (
    <View style={groupRecommendItemStyles.tag}>
      <Text variant="micro" weight="500">
        {name}
      </Text>
    </View>
  );
}
