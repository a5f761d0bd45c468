import { type StyleProp, View, type ViewStyle } from 'react-native';

import { color, radius, shadow } from '@/base/tokens';
import type { CircleLinkInfo } from '@/models/CircleLinkInfo';
import type { User } from '@/models/User';
import { openServerPage } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Avatar } from '@/ui/Avatar';
import { Button } from '@/ui/Button';
import { Text } from '@/ui/Text';

const FACES = 3;

interface CircleCardProps {
  circleObj: CircleLinkInfo | undefined;
  /** Shows the faces also of one or two members. */
  showsFewFaces?: boolean;
  /** Its margins. */
  style?: StyleProp<ViewStyle>;
}

/** A group with its newest members and the button that leads there. */
export function CircleCard({ circleObj, showsFewFaces = false, style }: CircleCardProps) {
  if (!circleObj) return <View />;
  const { logo, title, page, user } = circleObj;
  return (
    <View style={[styles.card, style]}>
      {!!logo.url && <Avatar src={logo.url} size={44} />}
      <View style={styles.words}>
        <Text weight="600" numberOfLines={1}>
          {title}
        </Text>
        {user && (
          <View style={styles.members}>
            {(showsFewFaces || user.user_list.length >= FACES) && <Faces members={user.user_list} />}
            <Text variant="meta" color="meta">{`${user.user_count}人加入`}</Text>
          </View>
        )}
      </View>
      <Button kind="tealOutline" size={28} title="进入小组" onPress={() => openServerPage(page)} />
    </View>
  );
}

function Faces({ members }: { members: readonly User[] }) {
  return members.slice(0, FACES).map((member, place) => (
    <View
      key={member.id}
      testID="member-face"
      style={[styles.face, place > 0 && styles.tucked, { zIndex: FACES - place }]}
    >
      <Avatar src={member.avatarUrl} size={19} />
    </View>
  ));
}

const FACE_GAP = 5;

const styles = createStyles({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 14,
    borderRadius: radius.card,
    backgroundColor: color.white,
    boxShadow: shadow.card,
  },
  words: { flex: 1, minWidth: 0, gap: 2 },
  members: { flexDirection: 'row', alignItems: 'center', gap: FACE_GAP },
  face: { borderRadius: radius.pill, borderWidth: 1.5, borderColor: color.white },
  tucked: { marginLeft: -7.5 - FACE_GAP },
});
