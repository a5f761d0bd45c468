/*
 * Draws a paper's title, its facts and two buttons, one to start and one to invite friends. It
 * keeps no state: the page hands in the facts and `onStart`, and whatever concerns the invitation
 * goes on unchanged to `InviteButton`.
 */
import { View } from 'react-native';

import { color, radius, space } from '@/base/tokens';
import { createStyles } from '@/platform/size';
import { Button } from '@/ui/Button';
import { DashedLine } from '@/ui/Divider';
import { Icon } from '@/ui/Icon';
import { Text } from '@/ui/Text';

import { InviteButton, type InviteButtonProps } from '../records/invitation';

/**
 * The picked fields keep the types of `InviteButton`, so a change there shows up here when the
 * types are checked.
 */
interface PaperCardProps extends Pick<InviteButtonProps, 'paperId' | 'invitation' | 'need'> {
  title: string;
  /** A line that does not apply is `false`. */
  lines: (string | false)[];
  onStart: () => void;
}

/** A paper before it is answered. */
export function PaperCard({ title, lines, onStart, ...invitation }: PaperCardProps) {
  // Each line's text is also its React key, so two lines of one card must not read the same. A
  // `false` line leaves no gap, since nothing is rendered for it.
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
        <InviteButton title="邀请好友一起答" {...invitation} />
      </View>
    </View>
  );
}

/**
 * `flexGrow` lets the grey ground fill the room left in a growing parent, however short the card
 * is.
 */
const styles = createStyles({
  ground: { flexGrow: 1, padding: space.card, backgroundColor: color.ground },
  card: { gap: 12, padding: 20, borderRadius: radius.card, backgroundColor: color.white },
  head: { flexDirection: 'row', alignItems: 'center', gap: 10, marginBottom: 4 },
  title: { flex: 1, fontSize: 18 },
  lines: { gap: 6, marginTop: 4, marginBottom: 12 },
});
