import { CommentInput } from '@/components/CommentInput';
import { useCommentBus, writeComment } from '@/components/CommentThread/commentBus';
import { CommentWrapper } from '@/components/CommentWrapper';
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
