import { space } from '@/base/tokens';
import { createStyles } from '@/platform/size';
import { Band } from '@/ui/Divider';
import { SectionHeading } from '@/ui/SectionHeading';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

import type { CommentBus } from '../thread/commentBus';
import { CommentList, type PageListProps } from '../thread/CommentList';
import { useCommentThread } from '../thread/useCommentThread';
import { CommentItem } from './CommentItem';
import { FirstCommentPrompt } from './FirstCommentPrompt';

interface CommentWrapperProps extends PageListProps {
  pid: string;
  /** "4" for an experience or an article. Such a list has no row that loads more. */
  type?: '' | '4';
  eventCenter: CommentBus;
  /** Without comments: a picture, or a prompt to write the first. */
  emptyStyle: 'big' | 'small';
  /** Asks for the next page when the member has scrolled to the end. */
  loadsAtEnd?: boolean;
}

/**
 * The scrolling body of a detail page: its `header`, a band, and the comments under their heading.
 *
 *     const bus = useCommentBus();
 *     <CommentWrapper pid={id} eventCenter={bus} emptyStyle="big" header={<PostItem … />} />
 *     <Tap onPress={() => writeComment(bus)}>…</Tap>
 *     <CommentInput pid={id} eventCenter={bus} />
 */
export function CommentWrapper(props: CommentWrapperProps) {
  const { pid, type, eventCenter, emptyStyle, loadsAtEnd, ...page } = props;
  const { actions, ...thread } = useCommentThread({ pid, type, eventCenter });

  return (
    <CommentList
      {...page}
      thread={thread}
      renderComment={(row) => <CommentItem {...row} actions={actions} />}
      heading={<Heading />}
      footer={type !== '4' && <LoadMoreRow hasMore={thread.hasMore} onPress={thread.loadMore} />}
      empty={emptyStyle === 'small' ? <FirstCommentPrompt eventCenter={eventCenter} /> : undefined}
      onEndReached={loadsAtEnd ? eventCenter.loadMore.tell : undefined}
    />
  );
}

function Heading() {
  return (
    <>
      <Band />
      <SectionHeading title="评论" style={styles.heading} />
    </>
  );
}

function LoadMoreRow({ hasMore, onPress }: { hasMore: boolean; onPress: () => void }) {
  return (
    <Tap onPress={onPress} style={styles.more}>
      <Text variant="small" color={hasMore ? 'actText' : 'faint'}>
        {hasMore ? '查看更多评论 >' : '已无更多评论'}
      </Text>
    </Tap>
  );
}

const styles = createStyles({
  heading: { marginHorizontal: space.gutter, marginTop: 14, marginBottom: 6 },
  more: { height: 44, alignItems: 'center', justifyContent: 'center' },
});
