/*
 * Draws a short overlapping row of avatars, each in a white ring, and ignores members past the
 * third.
 */
import { View } from 'react-native';

import { color, radius } from '@/base/tokens';
import { createStyles } from '@/platform/size';
import { Avatar } from '@/ui/Avatar';

const MOST_FACES = 3;
/**
 * The ring counts towards `size`: at the default 22 the avatar gets 22 - 2 × 1.5 = 19.
 */
const EDGE = 1.5;

interface FacesProps {
  members: readonly { avatarUrl: string }[];
  /** Of one face, with its white edge. */
  size?: number;
  /**
   * 'first' gives the faces a `zIndex` of 3, 2 and 1. 'last' sets none, since later siblings
   * already paint over earlier ones.
   */
  onTop?: 'first' | 'last';
}

/** The first three members' avatars, overlapping. Renders nothing for an empty list. */
export function Faces({ members, size = 22, onTop = 'first' }: FacesProps) {
  if (members.length === 0) return null;
  return (
    <View style={styles.row}>
      {members.slice(0, MOST_FACES).map(({ avatarUrl }, place) => (
        <View
          key={place}
          testID="member-face"
          style={[
            styles.face,
            place > 0 && styles.tucked,
            onTop === 'first' && { zIndex: MOST_FACES - place },
          ]}
        >
          <Avatar src={avatarUrl} size={size - 2 * EDGE} />
        </View>
      ))}
    </View>
  );
}

const styles = createStyles({
  row: { flexDirection: 'row' },
  face: { borderRadius: radius.pill, borderWidth: EDGE, borderColor: color.white },
  tucked: { marginLeft: -7.5 },
});
