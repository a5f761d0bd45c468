/*
 * Draws one row for a group: a logo if it has one, the title, a line about its members if they are
 * known, and a button. It keeps no state; everything comes from `circleObj`, and a press hands its
 * `page` to `openServerPage`.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';

import { color, radius, shadow } from '@/base/tokens';
import type { CircleLinkInfo } from '@/models/CircleLinkInfo';
import { openServerPage } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Avatar } from '@/ui/Avatar';
import { Button } from '@/ui/Button';
import { Faces } from '@/ui/Faces';
import { Text } from '@/ui/Text';

/**
 * Compared with the length of `user_list`, not with `user_count`: two listed members of 57 show
 * the text alone unless `showsFewFaces` is set.
 */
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
  // The empty view does not get `style`, so the margins fall away too while there is no group.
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

/**
 * `words` takes the width that logo and button leave, and may shrink below its text, so a long
 * title is cut instead of pushing the button out.
 */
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
  members: { flexDirection: 'row', alignItems: 'center', gap: 5 },
});
