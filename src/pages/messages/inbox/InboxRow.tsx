import type { ReactNode } from 'react';
import { View } from 'react-native';

import { color, radius, space } from '@/base/tokens';
import { createStyles } from '@/platform/size';
import { Badge } from '@/ui/Badge';
import { Icon, type IconName } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

export const FACE_SIZE = 48;

interface InboxRowProps {
  face: ReactNode;
  title: string;
  preview: string;
  time: string;
  unread: number;
  onPress: () => void;
}

/** A kind of notice or a conversation, on the messages tab. */
export function InboxRow({ face, title, preview, time, unread, onPress }: InboxRowProps) {
  return (
    <Tap feedback="ground" onPress={() => onPress()} style={styles.row}>
      {face}
      <View style={styles.content}>
        <View style={styles.line}>
          <Text weight="500" numberOfLines={1} style={styles.words}>
            {title}
          </Text>
          <Text variant="micro" color="meta">
            {time}
          </Text>
        </View>
        <View style={styles.line}>
          <Text variant="small" color="meta" numberOfLines={1} style={styles.words}>
            {preview}
          </Text>
          <View style={styles.bubble}>
            <Badge value={unread} />
          </View>
        </View>
      </View>
    </Tap>
  );
}

/** Stands in a face's place for what the app itself sends. */
export function IconFace({ icon }: { icon: IconName }) {
  return (
    <View style={styles.disc}>
      <Icon name={icon} size={26} />
    </View>
  );
}

const styles = createStyles({
  row: { height: 68, flexDirection: 'row', alignItems: 'center', gap: 12, paddingLeft: space.gutter },
  content: {
    flex: 1,
    minWidth: 0,
    alignSelf: 'stretch',
    justifyContent: 'center',
    paddingRight: space.gutter,
    borderBottomWidth: space.hair,
    borderBottomColor: color.line,
  },
  line: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  words: { flex: 1, minWidth: 0 },
  bubble: { minWidth: 19, height: 19, marginRight: -1.5 },
  disc: {
    width: FACE_SIZE,
    height: FACE_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.pill,
    backgroundColor: color.fill,
  },
});
