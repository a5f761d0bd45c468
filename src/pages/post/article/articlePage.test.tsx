import { act, fireEvent, screen } from '@testing-library/react-native';

import { ArticleMain } from '@/components/ArticleMain';
import { Article } from '@/models/Article';
import { Post } from '@/models/Post';
import { copyText } from '@/platform/clipboard';
import { notice } from '@/platform/dialogs';
import { back, open } from '@/platform/navigation';
import { px } from '@/platform/size';
import { noteChange } from '@/services/changes';
import { Picture } from '@/ui/Picture';
import { articleIds } from '@preview/backend/seed/ids';
import { backend, settle, show, showPage, signIn } from '@testing/app';
import { move } from '@testing/steps';

import { ArticleText } from './ArticleText';

const TITLE = '在家量血压，错多半出在量之前';

const sentTo = (ending: string) => backend().requests.find(({ path }) => path.endsWith(ending))?.body;

async function press(text: string) {
  fireEvent.press(screen.getByText(text));
  await settle();
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());
beforeEach(() => signIn('uncertified'));

test('anybody may like, collect and reward it, and a like folds the admirers again', async () => {
  await showPage('/pages/post/article-details');
  await press('查看全部');
  expect(screen.getAllByText('赞赏了文章')).toHaveLength(4);

  await press('赞');
  expect(screen.getByText('已赞')).toBeVisible();
  expect(screen.getByText('286')).toBeVisible();
  expect(screen.getAllByText('赞赏了文章')).toHaveLength(3);
  await press('收藏');
  expect(screen.getByLabelText('收藏')).toBeSelected();
  await press('赞赏');
  await press('发红包');

  expect(sentTo('/post/like')).toEqual({ post_id: '6', type: '3' });
  expect(sentTo('/post/collect')).toEqual({ post_id: '6', type: 2 });
  expect(sentTo('/reward/pay')).toMatchObject({ post_id: '6', type: '1' });
});

test('a return after a change leaves the admirers unfolded', async () => {
  await showPage('/pages/post/article-details');
  await press('查看全部');
  await move(() => open('/pages/scan/index'));
  noteChange();
  await move(back);
  expect(screen.getAllByText('赞赏了文章')).toHaveLength(4);
});

test('a post with the same id does not replace it', async () => {
  await showPage('/pages/post/article-details');
  act(() => Post.NotifyPostChanged(Post.parseJson({ id: articleIds.bloodPressure })));
  expect(screen.getByText(TITLE)).toBeVisible();
});

test('one that does not load leaves the bar, which still shares its id', async () => {
  await showPage('/pages/post/article-details?id=404');
  expect(notice.get()).toBeUndefined();
  expect(screen.queryByText('写评论')).toBeNull();
  fireEvent.press(screen.getByLabelText('分享'));
  expect(hostStandIn.callsOf('wechatShareMiniApp')).toStrictEqual([
    [{ title: '', path: '/pages/tabbar/home?type=article&id=404' }],
  ]);
});

test('"联系我们" copies the WeChat id', async () => {
  await showPage('/pages/post/article-details');
  await press('联系我们');
  expect(copyText).toHaveBeenCalledWith('vesko-service');
  expect(notice.get()).toMatchObject({ kind: 'text', text: '微信号复制成功\r\n添加微信好友即可' });
});

test.each([
  [
    { width: 300, height: 150 },
    { width: px(338.5), height: px(169.25) },
  ],
  [
    { width: 200, height: 150 },
    { width: px(100), height: px(75) },
  ],
  [{}, { width: px(338.5), aspectRatio: 16 / 9 }],
])('a picture of %j is drawn %j', async (size, drawn) => {
  const article = Article.parseJson({ parse_content: [{ type: 1, content: { url: 'a.jpg', ...size } }] });
  await show(<ArticleText article={article} />);
  expect(screen.UNSAFE_getByType(Picture).props.style).toContainEqual(drawn);
});

test.each([
  ['a cover', 0, 'cover', ['cover']],
  ['two pictures and a cover', 2, 'cover', ['cover']],
  ['two pictures alone', 2, '', ['']],
  ['five pictures', 5, 'cover', ['0', '1', '2']],
  ['no picture', 0, '', []],
])('the card of an article with %s', async (_, count, cover, shown) => {
  const images = Array.from({ length: count }, (_, url) => ({ url }));
  await show(<ArticleMain post={Article.parseJson({ images, face: { url: cover } })} />);
  expect(screen.UNSAFE_queryAllByType(Picture).map(({ props }) => props.src)).toEqual(shown);
});
