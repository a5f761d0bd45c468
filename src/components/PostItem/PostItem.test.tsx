/*
 * Renders posts built from server-style JSON and checks which words they show, where a tap leads
 * and which requests or host calls follow. The `post` and `card` helpers turn a few JSON fields
 * and options into a rendered item, `tap` presses and waits, and `address` reads the resulting
 * page. Most cases are rows of a table, so a new kind of post usually needs a row and no new test.
 * A member is signed in before each test, and tests that need another account sign in again before
 * they render.
 */
import { fireEvent, screen } from '@testing-library/react-native';

import { settings } from '@/base/settings';
import { Post } from '@/models/Post';
import { notProfession } from '@/models/postEvents';
import { User } from '@/models/User';
import { appObject } from '@/platform/appObject';
import { currentPage } from '@/platform/navigation';
import { store } from '@/store';
import { postIds } from '@preview/backend/seed/ids';
import { settle, show, SHOWN_PATH, signIn } from '@testing/app';
import { requestsTo } from '@testing/backend';
import { aPost, aUser } from '@testing/records';

import { PostItem } from '.';
import type { CardOptions } from './options';
import { PostCard } from './PostCard';

/**
 * The fields of a case are spread last, so they can replace the defaults, as `user_id: null` does.
 * The id goes in as the number 7 and is expected back as the text '7' in addresses and requests.
 */
const post = (json: object) => Post.parseJson({ id: 7, user_id: 5, content: '第一行\n第二行', ...json });
/**
 * The address has its own `?`, `=` and `&`, so the video feed case below also proves that it
 * survives being passed as a page parameter.
 */
const video = {
  content: { type: 'video/mp4', url: 'https://cdn.test/v.mp4?a=1&b=2', thumb_url: 'https://cdn.test/v' },
};
const picture = { content: { type: 'image/png', url: 'https://cdn.test/p' } };
/**
 * Two right answers but a single option: the card must print 'A. 甲' and join the answers to
 * '【答案】A,B'.
 */
const quiz = {
  id: 3,
  content: '题干',
  test_corrects: ['A', 'B'],
  test_options: [{ option_name: 'A', option: '甲' }],
};
const inCircle = {
  circle_info: { id: 2, title: '夜班组', page: '/pages/station/index?id=2' },
  check_in_info: { days: 3 },
};
/**
 * With an introduction of 79 characters the table expects the patient's sex, and with 80 the
 * introduction in its place, so the two rows stand on either side of the limit.
 */
const newCase = (introduction: string) => ({
  type: 16,
  extend: {
    title: '病\n例',
    symptom_char: '咯血',
    patient_gender: 1,
    specificity_introduction: introduction,
  },
});

const card = (json: object, options: CardOptions = {}) => show(<PostItem post={post(json)} {...options} />);

/**
 * Waits after the press, because its results, such as a request or a new page, may come later than
 * the press itself.
 */
async function tap(element: Parameters<typeof fireEvent.press>[0]) {
  fireEvent.press(element);
  await settle();
}

/**
 * Path and parameters in one object, so a single `toEqual` checks both and also fails on a
 * parameter too many.
 */
function address() {
  const { path, query } = currentPage();
  return { path, ...query };
}

beforeEach(() => signIn());

// The columns are the name, the JSON fields, the card's options, the words that must be seen and
// the words that must be absent. Some rows pin a number: 1572864 bytes is 1.5 × 1048576 and reads
// '1.50M', a missing document reads '0.00M', and a group title of nine characters is cut to eight
// and '...'. A like count of 41 takes the place of 点赞, which is why that word must be gone.
test.each<[string, object, CardOptions, string[], string[]]>([
  ['nothing but an id', { user_id: null, content: null }, {}, ['发布了动态', '点赞', '评论', '分享'], []],
  ['counts', { like_count: 41, comment_count: 12000 }, {}, ['第一行第二行', '41', '12000'], ['点赞']],
  ['an empty list as its extension', { extend: [] }, {}, ['第一行第二行'], []],
  ['an extension but no kind of its own', { extend: { title: '课' } }, {}, [], ['第一行第二行', '课']],
  [
    'a question',
    { type: 2, extend: { title: '为何' } },
    {},
    ['问题', '为何', '0 回答 · 0 赞', '去回答'],
    ['点赞'],
  ],
  ['an answer without its question', { type: 3 }, {}, ['回答', '第一行第二行'], ['问题']],
  [
    'an answer under its question',
    { type: 3, question_data: { id: 1, extend: { title: '为何' } } },
    { inQuestion: true, inUserQuestion: true },
    ['第一行第二行', '点赞'],
    ['回答', '为何'],
  ],
  [
    'a case of the first form',
    { type: 16, extend: { patient_gender: 0, patient_age: 3, patient_age_unit: 1, chief_complaint: '发热' } },
    {},
    ['患者性别：女', '年龄：3个月', '主诉：发热', '现病史：'],
    [],
  ],
  ['a short introduction', newCase('字'.repeat(79)), {}, ['病例', '患者性别：男'], ['主诉：']],
  ['a long introduction', newCase('字'.repeat(80)), {}, ['字'.repeat(80)], ['患者性别：男']],
  ['a check-in, at home', inCircle, { inHomePage: true }, ['发布了动态 小组打卡3天', '夜班组'], []],
  [
    'a check-in, in its group',
    { ...inCircle, activity: { activity_id: 9 } },
    { inCircle: true },
    ['新年不疫样 医者过好年'],
    ['夜班组'],
  ],
  ['no author', { type: 7 }, { showDebunk: true }, ['爆了个料', '大料-匿名吐槽'], []],
  [
    'a document',
    { type: 24, datum: { size: 1572864 } },
    {},
    ['1.50M', settings.defaultStationName],
    ['点赞'],
  ],
  ['a lost document, in a group', { type: 24 }, { inCircle: true }, ['0.00M'], [settings.defaultStationName]],
  ['a test', { relation_test: quiz }, {}, ['题干', 'A. 甲', '【答案】A,B'], ['查看原题解析']],
  ['its question’s test', { type: 3, question_data: { id: 1, relation_test: quiz } }, {}, ['题干'], []],
  [
    'everything, on its own page',
    { ...inCircle, relation_test: quiz, topic: [{ title: '夜宵' }], activity: { activity_id: 1 } },
    { inDetails: true, inPerson: true },
    ['查看原题解析', '夜宵', '晒医学笔记 赢周边奖品'],
    ['点赞', '夜班组', '第一行第二行'],
  ],
  [
    'a group with a long name',
    { type: 2 },
    { inDetails: true, circleTagData: { title: '一二三四五六七八九', page: '' } },
    ['一二三四五六七八...'],
    ['去回答', '+ 关注'],
  ],
])('a post with %s', async (_, json, options, shown, hidden) => {
  await card(json, options);
  // A string must match the whole text of an element, and `getByText` also throws on two matches,
  // so this proves that the words stand there exactly once.
  for (const words of shown) expect(screen.getByText(words)).toBeVisible();
  for (const words of hidden) expect(screen.queryByText(words)).toBeNull();
});

// The label tells which component drew the video: the player on the post's own page, the still
// preview under a question. As a card the answer shows its two pictures and no video.
test.each<[string, CardOptions, string | undefined]>([
  ['on its own page', { inDetails: true }, '播放视频'],
  ['under its question', { inQuestion: true, inUserQuestion: true }, '视频'],
  ['as a card', {}, undefined],
])("an answer's video above its pictures, %s", async (_, options, label) => {
  await card({ type: 3, images: [video, picture, picture] }, options);
  // Matches come in the order of the tree, so comparing the list also checks that the video stands
  // above the pictures. The label is read from either prop, since elements may carry one or the
  // other.
  const media = screen
    .getAllByLabelText(/视频|图片/)
    .map(({ props }) => props.accessibilityLabel ?? props['aria-label']);
  expect(media).toEqual([...(label ? [label] : []), '查看图片', '查看图片']);
});

test('a long text unfolds to its line breaks, and is folded again for the next post', async () => {
  const long = aPost({ content: `上\n${'下'.repeat(74)}` });
  await show(<PostItem post={long} inDetails isShowfoldBut />);
  expect(screen.getByText(long.contentShort)).toHaveProp('numberOfLines', 2);
  await tap(screen.getByText('展开'));
  expect(screen.getByText(long.content)).toBeVisible();
  // Rendering again keeps the component and its state, so only the changed id can fold the text.
  // Had the state been a plain flag, the next post would start unfolded.
  screen.rerender(<PostItem post={long.with({ id: 'next' })} inDetails isShowfoldBut />);
  expect(screen.getByText(long.contentShort)).toBeVisible();
});

describe('a tap', () => {
  // Page parameters are read back as text, hence 'false' and not the boolean.
  const inPerson = 'false';

  // The last column says whether `onEnterPost` takes the place of opening the page. The order of
  // the media counts as well: a plain post that starts with a video opens the video feed, while an
  // answer with a video still opens the post page.
  test.each<[object, object, boolean]>([
    [{}, { path: '/pages/post/index', postId: '7', lessonId: '', inPerson }, true],
    [{ type: 3, images: [video] }, { path: '/pages/post/index', postId: '7', inPerson }, true],
    [{ type: 24, datum: { id: 4 } }, { path: '/pages/clinic/medicalDetails', id: '4', inPerson }, false],
    [{ type: 2, images: [video] }, { path: '/pages/post/user-question', postId: '7', inPerson }, false],
    [{ type: 8, images: [video] }, { path: '/pages/post/long-video', postId: '7', inPerson }, false],
    [
      { images: [video, picture] },
      { path: '/pages/post/video-feed', postId: '7', inPerson, uri: video.content.url },
      false,
    ],
    [{ type: 16, images: [picture, video] }, { path: '/pages/post/illness-case', id: '7', inPerson }, true],
    [newCase(''), { path: '/pages/post/illness-case-new', id: '7', inPerson }, true],
  ])('on %j opens %j', async (json, page, isReplaceable) => {
    const onEnterPost = jest.fn();
    await card(json, { onEnterPost });
    // Presses a text of the card, such as 发布了动态, that has no handler of its own, so the press
    // climbs to the card's.
    await tap(screen.getByText(/了/));
    expect(onEnterPost).toHaveBeenCalledTimes(Number(isReplaceable));
    // With the handler the page must stay where it was. The same post is then rendered without it,
    // and the second tap has to open the page.
    if (isReplaceable) {
      expect(currentPage().path).toBe(SHOWN_PATH);
      screen.rerender(<PostItem post={post(json)} />);
      await tap(screen.getByText(/了/));
    }
    expect(address()).toEqual(page);
    // No `source` was given, and without one `onClickPost` sends no statistics.
    expect(requestsTo('/event/store')).toEqual([]);
  });

  test('on the comment button counts for the statistics, and none on a whole post does', async () => {
    await card({}, { source: 7, inDetails: true });
    await tap(screen.getByText('发布了动态'));
    expect(currentPage().path).toBe(SHOWN_PATH);
    // The same source without `inDetails`, so the missing request after the first tap can be due
    // to nothing but that option.
    screen.rerender(<PostItem post={post({})} source={7} />);
    await tap(screen.getByText('评论'));
    // `toMatchObject` wants lists of equal length, so one entry here also shows that the tap on
    // the whole post sent nothing.
    expect(requestsTo('/event/store')).toMatchObject([{ body: { type: 7, extra: { post_id: '7' } } }]);
  });

  // The rows follow the branches of `onClickTopic`: a closed board topic stays put, an open one
  // has the plain topic page, a question gets the list with its check type 2 as `circleId`, and
  // the rest the detail page. The last row has status 3 too, which closes nothing outside the
  // board types.
  test.each([
    [{ check_type: 5, status: 3 }, { path: SHOWN_PATH }],
    [
      { check_type: 3, type: 2 },
      { path: '/pages/topic/index', topicId: '9' },
    ],
    [
      { check_type: 2, type: 3 },
      { path: '/pages/circle/topic-detail-list', topicId: '9', circleId: '2' },
    ],
    [
      { check_type: 2, status: 3 },
      { path: '/pages/topic/detail', topicId: '9' },
    ],
  ])('on the topic %j leads to %j', async (topic, page) => {
    // On its own page the card ignores taps, so a change of page must come from the topic.
    await card({ topic: [{ id: 9, title: '夜宵', ...topic }] }, { inDetails: true });
    await tap(screen.getByText('夜宵'));
    expect(address()).toEqual(page);
  });

  // Id 0 leads nowhere, and the tap must not fall through to the card, which would open the post.
  test.each([
    [0, { path: SHOWN_PATH }],
    [5, { path: '/pages/person/mineDetails', userId: '5' }],
  ])('on the name of member %i leads to %j', async (id, page) => {
    await card({ user_id: id, user: { profile: { nickname: '周医生' } } });
    await tap(screen.getByText('周医生'));
    expect(address()).toEqual(page);
  });

  // `as const` keeps the last column as literal keys, which indexing `shareThumbnails` needs.
  test.each([
    [{ type: 17 }, 'type=post&id=7', 'experience'],
    [{ school_id: 4, check_type: 2 }, 'type=circlePost&id=7&tp=2&circleId=4', 'post'],
  ] as const)('on 分享 of %j hands WeChat one card, also at a double tap', async (json, query, thumbnail) => {
    await card(json);
    // Not awaited, so the second press comes while the first share is still under way. The
    // expected list holds one call with one argument.
    fireEvent.press(screen.getByText('分享'));
    await tap(screen.getByText('分享'));
    expect(hostStandIn.callsOf('wechatShareMiniApp')).toEqual([
      [
        {
          title: '第一行\n第二行',
          path: `/pages/tabbar/home?${query}`,
          thumbImageUrl: settings.shareThumbnails[thumbnail],
        },
      ],
    ]);
  });

  test('on 关注 without a profession only says so to the page', async () => {
    await signIn('uncertified');
    const heard = jest.fn();
    const stop = notProfession.hear(heard);
    await show(<PostItem post={aPost({ user: aUser() })} inDetails />);
    await tap(screen.getByText('+ 关注'));
    // Stops listening before the expectations, so a failed one leaves no listener behind for later
    // tests.
    stop();
    expect(heard).toHaveBeenCalledTimes(1);
    expect(requestsTo('/user/follow')).toEqual([]);
    expect(hostStandIn.callsOf('getPushPermission')).toEqual([]);
  });
});

describe('the menus', () => {
  // `queryAll` gives an empty list where there is no button, which the cases without a menu rely
  // on, while `getAll` would throw.
  const buttons = () =>
    screen
      .queryAllByLabelText(/^(管理帖子|更多操作|小组管理|反馈)$/)
      .map((button) => button.props.accessibilityLabel);
  // Called inside the test, after signing in. The tables are built while the file loads, when
  // there is no signed-in user to take an id from, so their rows hold functions.
  const own = (json = {}) => ({ user_id: User.currentUser?.id, ...json });

  // A writer's own answer has a menu only with `inPerson`, unlike other posts, and `inQuestion`
  // takes the menus away even from an admin.
  test.each<['certified' | 'admin', () => object, CardOptions, string[]]>([
    ['certified', () => ({}), {}, []],
    ['certified', () => ({ images: [video] }), { showFeedbackMenu: true }, ['更多操作', '反馈']],
    ['certified', own, { inDetails: true }, ['更多操作']],
    ['certified', () => own({ type: 3 }), { inDetails: true }, []],
    ['certified', () => own({ type: 3 }), { inDetails: true, inPerson: true }, ['更多操作']],
    ['admin', own, { isAdmin: true }, ['管理帖子', '小组管理']],
    ['admin', own, { inQuestion: true }, []],
  ])('of a viewer who is %s: case %#', async (account, json, options, expected) => {
    // Must come before `json()`, which reads the id of the account that is now signed in.
    await signIn(account);
    await card(json(), options);
    expect(buttons()).toEqual(expected);
  });

  // Reason 1 is sent with the post's id, 7, and reason 2 with its author's, 5. Reason 4 sends
  // nothing, yet the post is dropped all the same.
  test.each([
    [1, [{ body: { feedback_id: 1, relation_id: '7' } }]],
    [2, [{ body: { feedback_id: 2, relation_id: '5' } }]],
    [4, []],
  ])('feedback with reason %i drops the post', async (id, requests) => {
    appObject.feedbackList = [{ id, name: '不想看' }];
    const dropped = jest.fn();
    const stop = Post.Event.deleted.hear(dropped);
    await card({}, { showFeedbackMenu: true });
    await tap(screen.getByLabelText('反馈'));
    await tap(screen.getByText('不想看'));
    expect(await screen.findByText('已收到反馈')).toBeVisible();
    await settle();
    stop();
    expect(dropped).toHaveBeenCalledWith(expect.objectContaining({ id: '7' }));
    expect(requestsTo('/feedback/submit')).toMatchObject(requests);
  });
});

test('the reasons for feedback are asked for again if they failed to come at the start', async () => {
  await signIn();
  await card({}, { showFeedbackMenu: true });
  await tap(screen.getByLabelText('反馈'));
  expect(screen.getByText('不感兴趣')).toBeVisible();
});

describe('a tile', () => {
  test('of a question is its picture alone', async () => {
    await show(<PostCard post={post({ type: 2, extend: { title: '为何' } })} />);
    expect(screen.queryByLabelText('点赞')).toBeNull();
    await tap(screen.getByLabelText('为何'));
    expect(address()).toEqual({ path: '/pages/post/user-question', postId: '7' });
  });

  // The id comes after the spread, as this post is the one whose like earns 0.18. The sum must be
  // in the wallet and the page told once.
  test('tells its days, and of the reward that its like earns', async () => {
    const onShowRedModel = jest.fn();
    await show(
      <PostCard post={post({ ...inCircle, id: postIds.rewarding })} onShowRedModel={onShowRedModel} />,
    );
    expect(screen.getByText('DAYS')).toBeVisible();
    await tap(screen.getByLabelText('点赞'));
    expect(store.getState().wallet.dakaMoney).toBe(0.18);
    expect(onShowRedModel).toHaveBeenCalledTimes(1);
  });
});
