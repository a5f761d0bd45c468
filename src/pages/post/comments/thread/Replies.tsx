/*
 * Draws those replies of a comment that belong to one list row. `repliesIn` picks them and
 * `goesOn` tells whether the next row continues, so the box loses its edge on that side and the
 * parts look like one box. A tap on a reply answers it, and the link below asks the thread to open
 * the rest.
 */
import { View } from 'react-native';

import type { Comment } from '@/models/Comment';
import { createStyles } from '@/platform/size';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

import { boxStyles } from './boxStyles';
import { Byline, WriterAvatar } from './Byline';
import { goesOn, repliesIn, type ThreadRow } from './threadRows';
import type { ThreadActions } from './useCommentThread';

interface RepliesProps {
  row: ThreadRow;
  actions: ThreadActions;
  /**
   * Holds for all replies in the row, whoever wrote them.
   */
  deletable: boolean;
  /**
   * The flat case leaves it undefined, and no reply is marked there.
   */
  authorId: string | undefined;
  timeOf: ((reply: Comment) => string) | undefined;
}

export function Replies({ row, actions, deletable, authorId, timeOf }: RepliesProps) {
  const { comment, firstReply } = row;
  const shown = repliesIn(row);
  // Counts the replies of the whole comment, not of this row: with 4 of them the link reads
  // "查看4条评论". Once opened, a long thread's rows still show fewer than the total each, which is why
  // the link also depends on `isOpenAllChildComment`.
  const total = comment.children.length;

  return (
    <View style={[boxStyles.box, !!firstReply && styles.openTop, goesOn(row) && styles.openEnd]}>
      {shown.map((reply, place) => (
        // By place, so that a reused row keeps its views.
        <Tap
          key={place}
          testID="reply"
          role="link"
          feedback="none"
          accessible={false}
          onPress={() => actions.reply(reply, comment)}
          style={styles.reply}
        >
          <View style={styles.head}>
            <WriterAvatar user={reply.user} size={18} />
            <Byline
              name={reply.user.nickName}
              isAuthor={reply.user.id === authorId}
              time={timeOf?.(reply)}
              onMore={deletable ? () => actions.remove(reply, comment) : undefined}
            />
          </View>
          <Text style={styles.text}>
            {reply.parent && (
              <>
                回复 <Text color="tealText">{reply.parent.user.nickName}</Text>：
              </>
            )}
            {reply.content}
          </Text>
        </Tap>
      ))}
      {!comment.isOpenAllChildComment && shown.length < total && (
        <Tap hitSlop={{ bottom: 12 }} onPress={() => actions.openReplies(comment)} style={styles.reply}>
          <Text variant="small" color="tealText" weight="500">{`查看${total}条评论`}</Text>
        </Tap>
      )}
    </View>
  );
}

/**
 * `openTop` also removes the box's top margin of 8, which would otherwise split the box between
 * two rows.
 */
const styles = createStyles({
  openTop: { marginTop: 0, paddingTop: 0, borderTopLeftRadius: 0, borderTopRightRadius: 0 },
  openEnd: { paddingBottom: 0, borderBottomLeftRadius: 0, borderBottomRightRadius: 0 },
  reply: { paddingVertical: 3 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  text: { marginTop: 1, fontSize: 14, lineHeight: 21 },
});
