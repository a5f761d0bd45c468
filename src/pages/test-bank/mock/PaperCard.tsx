import { View } from 'react-native';

import { color, radius, space } from '@/base/tokens';
import { createStyles } from '@/platform/size';
import { Button } from '@/ui/Button';
import { DashedLine } from '@/ui/Divider';
import { Icon } from '@/ui/Icon';
import { Text } from '@/ui/Text';

import { type Invitation, InviteButton } from '../records/invitation';

interface PaperCardProps {
  paperId: string;
  title: string;
  /** A line that does not apply is `false`. */
  lines: (string | false)[];
  invitation: Invitation | undefined;
  onStart: () => void;
}

/** A paper before it is answered. */
export function PaperCard({ paperId, title, lines, invitation, onStart }: PaperCardProps) {
  return (
    <View style={styles.ground}>
      <View style={styles.card}>
        <View style={styles.head}>
          <Icon name="clipboard-text-duotone" size={30} />
          <Text role="heading" variant="headline" numberOfLines={1} style={styles.title}>
            {title}
          </Text>
        </View>
        <DashedLine />
        <View style={styles.lines}>
          {lines.map(
            (line) =>
              line && (
                <Text key={line} color="ink2" numberOfLines={1}>
                  {line}
                </Text>
              ),
          )}
        </View>
        <Button title="开始答题" kind="gold" onPress={onStart} />
        <InviteButton title="邀请好友一起答" paperId={paperId} invitation={invitation} />
      </View>
    </View>
  );
}

const styles = createStyles({
  ground: { flexGrow: 1, padding: space.card, backgroundColor: color.ground },
  card: { gap: 12, padding: 20, borderRadius: radius.card, backgroundColor: color.white },
  head: { flexDirection: 'row', alignItems: 'center', gap: 10, marginBottom: 4 },
  title: { flex: 1, fontSize: 18 },
  lines: { gap: 6, marginTop: 4, marginBottom: 12 },
});
