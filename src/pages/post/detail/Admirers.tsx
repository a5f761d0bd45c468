import { View } from 'react-native';

import { space } from '@/base/tokens';
import { createStyles } from '@/platform/size';
import { Avatar } from '@/ui/Avatar';
import { Text } from '@/ui/Text';

import { Section } from './Section';
import { UnfoldRow } from './UnfoldRow';
import type { AdmirerList } from './useAdmirers';

const SHOWN_FOLDED = 3;

interface AdmirersProps {
  admirers: AdmirerList;
  heading?: string;
  /** What stands after each name. */
  deed?: string;
  /** False shows them all from the start. */
  folds?: boolean;
}

/** The readers who have paid a reward; nothing while there are none. */
export function Admirers({
  admirers,
  heading = '收到的赞赏',
  deed = '赞赏了作者',
  folds = true,
}: AdmirersProps) {
  const { users, isUnfolded, unfold } = admirers;
  if (users.length === 0) return null;
  const shown = folds && !isUnfolded ? users.slice(0, SHOWN_FOLDED) : users;
  return (
    <Section heading={heading}>
      <View style={styles.rows}>
        {shown.map((user, place) => (
          // One member can reward many times.
          <View key={place} style={styles.row}>
            <Avatar src={user.avatarUrl} />
            <Text variant="name" numberOfLines={1} style={styles.name}>
              {user.nickName}
            </Text>
            <Text variant="small" color="meta" style={styles.deed}>
              {deed}
            </Text>
          </View>
        ))}
        {shown.length < users.length && <UnfoldRow title="查看全部" onPress={unfold} />}
      </View>
    </Section>
  );
}

const styles = createStyles({
  rows: { paddingVertical: 6, paddingHorizontal: space.gutter },
  row: { height: 44, flexDirection: 'row', alignItems: 'center', gap: 9 },
  name: { flexShrink: 1 },
  deed: { flexShrink: 0 },
});
