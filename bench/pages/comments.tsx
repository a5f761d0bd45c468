/*
 * Puts a post's comment list, a button and the comment input on one page, for the post named in
 * its address. All three share one bus, through which the button calls for the input.
 */
import { CommentInput } from '@/pages/post/comments/CommentInput';
import { CommentWrapper } from '@/pages/post/comments/CommentWrapper';
import { useCommentBus, writeComment } from '@/pages/post/comments/thread/commentBus';
import { type PageAddress, useQuery } from '@/platform/navigation';
import { Button } from '@/ui/Button';

/** A post's comments and their input, without the post. */
export default function CommentsPage() {
  const { postId = '' } = useQuery<PageAddress>();
  const bus = useCommentBus();
  return (
    <>
      <CommentWrapper pid={postId} eventCenter={bus} emptyStyle="big" />
      <Button title="写评论" onPress={() => writeComment(bus)} />
      <CommentInput pid={postId} eventCenter={bus} />
    </>
  );
}
