/*
 * Lays out one list row of a comment thread, which may spread over several rows. The first row
 * shows the writer, the body passed as `children` and the first replies; a row with a nonzero
 * `firstReply` shows further replies only. Taps go out through `actions`, where `reply` and
 * `remove` take the target first and its top-level comment second, so a top-level comment passes
 * itself twice.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';

import { space } from '@/base/tokens';
import type { Comment } from '@/models/Comment';
import { useCurrentUser } from '@/models/User';
import { createStyles } from '@/platform/size';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

import { Byline, type BylineProps, WriterAvatar } from './Byline';
import { Replies } from './Replies';
import { goesOn, type ThreadRow } from './threadRows';
import type { ThreadActions } from './useCommentThread';

/**
 * Both sizes also make up the left padding of `furtherReplies`: gutter + 30 + 10 puts later
 * replies exactly under the column of the first row. Change them here and the parts stay aligned.
 */
const AVATAR = 30;
const GAP = 10;

export interface CellProps extends ThreadRow {
  actions: ThreadActions;
}

interface CommentRowProps
  extends CellProps, Partial<Pick<BylineProps, 'name' | 'onPressName' | 'time' | 'end'>> {
  /** A line under the name. */
  caption?: string;
  /** Whose comments and replies are marked "作者". */
  authorId?: string;
  /** False withholds the three dots also from the comment's writer. */
  deletable?: boolean;
  /**
   * Without it the replies show no time.
   */
  replyTime?: (reply: Comment) => string;
  /** What stands between the name and the replies. */
  children: ReactNode;
}

/** A top-level comment with its replies. Its writer may delete it, and every reply under it. */
export function CommentRow(props: CommentRowProps) {
  const {
    comment,
    firstReply,
    actions,
    caption,
    authorId,
    deletable = true,
    replyTime,
    children,
    ...byline
  } = props;
  const { user } = comment;
  // This concerns the writer of the top-level comment. Someone who wrote only a reply gets no dots
  // on it, because `Replies` receives this same flag.
  const isOwn = useCurrentUser()?.id === user.id;
  const row = { comment, firstReply };
  // A thread that goes on in the next row drops the lower padding here, so that the two parts of
  // the grey box meet without a gap.
  const end = goesOn(row) && styles.openEnd;
  const replies = comment.children.length > 0 && (
    <Replies row={row} actions={actions} deletable={isOwn} authorId={authorId} timeOf={replyTime} />
  );
  // This return must stay below `useCurrentUser`, since hooks have to run in the same order on
  // each render.
  if (firstReply) return <View style={[styles.furtherReplies, end]}>{replies}</View>;

  return (
    <View testID="comment" style={[styles.row, end]}>
      <WriterAvatar user={user} size={AVATAR} />
      <View style={styles.column}>
        <Tap role="link" feedback="none" accessible={false} onPress={() => actions.reply(comment, comment)}>
          <Byline
            name={user.nickName}
            {...byline}
            isAuthor={user.id === authorId}
            onMore={isOwn && deletable ? () => actions.remove(comment, comment) : undefined}
          />
          {!!caption && (
            <Text variant="micro" color="meta" numberOfLines={1} style={styles.caption}>
              {caption}
            </Text>
          )}
        </Tap>
        {children}
        {replies}
      </View>
    </View>
  );
}

/** A comment's words; a tap answers them. */
export function CommentText({ comment, actions }: CellProps) {
  const { parent, content } = comment;
  // A comment of pictures alone has neither, and would leave an empty, padded tap area. With a
  // parent but no words, the "回复…：" prefix still shows.
  if (!parent && !content) return null;
  return (
    <Tap role="link" feedback="none" onPress={() => actions.reply(comment, comment)}>
      <Text style={styles.text}>
        {parent && <Text color="tealText">{`回复${parent.user.nickName}：`}</Text>}
        {content}
      </Text>
    </Tap>
  );
}

const styles = createStyles({
  row: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    gap: GAP,
    paddingHorizontal: space.gutter,
    paddingVertical: 6,
  },
  furtherReplies: { paddingLeft: space.gutter + AVATAR + GAP, paddingRight: space.gutter, paddingBottom: 6 },
  openEnd: { paddingBottom: 0 },
  column: { flex: 1, minWidth: 0 },
  caption: { marginTop: 2 },
  text: { paddingTop: 3, paddingBottom: 1, lineHeight: 23 },
});
