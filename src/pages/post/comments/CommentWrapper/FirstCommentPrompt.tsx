/*
 * Shows a tappable row with the member's avatar and a pill that looks like an input, for a list
 * without comments. The row takes no text itself: a tap has the page's bus open the real input, or
 * tells an app-wide event that a profession is needed first.
 */
import { View } from 'react-native';

import { color, radius, space } from '@/base/tokens';
import { useCurrentUser } from '@/models/User';
import { createStyles } from '@/platform/size';
import { Avatar } from '@/ui/Avatar';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

import { type CommentBus, commentNeedsProfession, writeComment } from '../thread/commentBus';

export function FirstCommentPrompt({ eventCenter }: { eventCenter: CommentBus }) {
  const user = useCurrentUser();
  // `hasProfession` is also falsy while there is no current user, so such a tap tells
  // `commentNeedsProfession` and leaves the input closed.
  const write = () => (user?.hasProfession ? writeComment(eventCenter) : commentNeedsProfession.tell());

  return (
    <Tap onPress={write} style={styles.row}>
      <Avatar src={user?.avatarUrl} level={user?.personal_auth} />
      <View style={styles.field}>
        <Text variant="small" color="meta" numberOfLines={1}>
          评论空空，快来抢沙发～
        </Text>
      </View>
    </Tap>
  );
}

const styles = createStyles({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingHorizontal: space.gutter,
    paddingVertical: 6,
  },
  field: {
    flex: 1,
    height: 34,
    justifyContent: 'center',
    paddingHorizontal: 14,
    borderRadius: radius.pill,
    backgroundColor: color.fill,
  },
});
