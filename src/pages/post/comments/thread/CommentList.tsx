import { type ReactElement, type ReactNode, type Ref, useImperativeHandle, useRef } from 'react';
import { View } from 'react-native';

import { EmptyView, usePlace } from '@/components/PagedList';
import { List, type ListHandle, type ListProps } from '@/platform/List';
import { px } from '@/platform/size';

import { rowsOfThread, type ThreadRow } from './threadRows';
import type { CommentThread } from './useCommentThread';

export interface CommentListHandle {
  /** `roomAbove` keeps their heading clear of a bar that floats over the list. */
  scrollToComments: (roomAbove?: number) => void;
}

/** A comment list is its page's scroll container, so that only the rows in sight have views. */
export interface PageListProps {
  /** All that the page shows above its comments. */
  header?: ReactNode;
  /** Free room after the last row, for what floats over the page. */
  roomBelow?: number;
  ref?: Ref<CommentListHandle>;
}

interface CommentListProps
  extends PageListProps, Pick<ListProps<ThreadRow>, 'onLayout' | 'contentContainerStyle'> {
  thread: Pick<CommentThread, 'comments' | 'isEmpty' | 'hasMore' | 'followPlace'>;
  renderComment: (row: ThreadRow) => ReactElement;
  heading?: ReactNode;
  footer?: ReactNode;
  /** Shown instead of the picture when there are no comments. */
  empty?: ReactElement;
  /** Called at the scroll end while the server has further pages. */
  onEndReached?: () => void;
}

const keyOf = ({ comment, firstReply = 0 }: ThreadRow) => `${comment.id} ${firstReply}`;

/** Rows of one build hand their views on to each other. */
function buildOf({ comment, firstReply }: ThreadRow) {
  if (firstReply) return 'replies';
  if (comment.extend) return 'opinion';
  return comment.children.length > 0 ? 'thread' : 'plain';
}

export function CommentList(props: CommentListProps) {
  const {
    thread,
    renderComment,
    header,
    heading,
    footer,
    empty,
    roomBelow = 16,
    onEndReached,
    ref,
    ...list
  } = props;
  const handle = useRef<ListHandle<ThreadRow>>(null);
  const headerHeight = useRef(0);

  useImperativeHandle(ref, () => ({
    scrollToComments: (roomAbove = 0) =>
      handle.current?.scrollToOffset({ offset: headerHeight.current - roomAbove, animated: true }),
  }));

  const onScroll = usePlace(thread.followPlace, () => {
    const row = handle.current?.getFirstVisibleIndex() ?? 0;
    return handle.current?.props.data?.filter(({ firstReply }, index) => index < row && !firstReply).length;
  });

  return (
    <List
      {...list}
      ref={handle}
      onScroll={onScroll}
      testID="comments"
      data={thread.comments.flatMap(rowsOfThread)}
      keyExtractor={keyOf}
      getItemType={buildOf}
      renderItem={({ item }) => renderComment(item)}
      onEndReachedThreshold={0.5}
      onEndReached={() => {
        if (thread.hasMore) onEndReached?.();
      }}
      ListHeaderComponent={
        <>
          <View
            onLayout={({ nativeEvent }) => {
              headerHeight.current = nativeEvent.layout.height;
            }}
          >
            {header}
          </View>
          {heading}
        </>
      }
      ListFooterComponent={
        <View style={{ paddingBottom: px(roomBelow) }}>
          {thread.isEmpty ? (empty ?? <EmptyView title="暂无评论" />) : footer}
        </View>
      }
    />
  );
}
