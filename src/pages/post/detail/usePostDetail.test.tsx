import { fireEvent, screen } from '@testing-library/react-native';

import { Api } from '@/services/api';
import { Button } from '@/ui/Button';
import { togglePostLike } from '@/utils/posts/postActions';
import { postIds } from '@preview/backend/seed/ids';
import { settle, show, signIn } from '@testing/app';

import { usePostDetail } from './usePostDetail';

const postId = String(postIds.bare);

function Page() {
  const { post, reload } = usePostDetail(postId);
  return (
    <>
      <Button title="刷新" onPress={reload} />
      {post && <Button title={`${post.likeCount}赞`} onPress={() => togglePostLike(post)} />}
    </>
  );
}

afterEach(() => jest.restoreAllMocks());

test('a like outlasts the answer to a reload that began before it', async () => {
  await signIn();
  await show(<Page />);
  const older = await Api.postDetails({ postId });
  let arrive = () => {};
  jest.spyOn(Api, 'postDetails').mockReturnValue(new Promise((resolve) => (arrive = () => resolve(older))));

  fireEvent.press(screen.getByText('刷新'));
  fireEvent.press(screen.getByText('0赞'));
  arrive();
  await settle();
  expect(screen.getByText('1赞')).toBeVisible();
});
