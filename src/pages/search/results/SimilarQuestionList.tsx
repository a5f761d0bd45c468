import { PostItem } from '@/components/PostItem';
import { PostList, usePostList } from '@/components/PostList';
import type { Post } from '@/models/Post';
import { Api } from '@/services/api';

const renderQuestion = (post: Post) => <PostItem post={post} hideUserHeader />;

export function SimilarQuestionList({ text }: { text: string }) {
  const questions = usePostList({ requestMethod: Api.similarQuestion, requestData: { title: text } });
  return <PostList loader={questions} renderPost={renderQuestion} pullDown={false} />;
}
