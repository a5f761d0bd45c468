/*
 * Runs the general composer on its post and notice pages against the preview backend. Most tests
 * open a page with a query, fill it, publish, and then compare the requests that were sent, the
 * page in front and the events heard. Time is faked, so steps that follow a delay are reached with
 * `pass`. `backend().troubles` makes chosen requests slow or refused.
 */
import { act, screen } from '@testing-library/react-native';

import { CircleStation } from '@/models/CircleStation';
import { postCreated } from '@/models/postEvents';
import { User, userListUpdated } from '@/models/User';
import { appObject } from '@/platform/appObject';
import { notice, openDialog } from '@/platform/dialogs';
import { back, currentPage, open } from '@/platform/navigation';
import { store } from '@/store';
import { circleIds, postIds, topicIds } from '@preview/backend/seed/ids';
import { backend, showPage, signIn } from '@testing/app';
import { choicesInFront, hearNames, holdUploads, pickPictures, postsSent } from '@testing/composer';
import { move, pass, sentTo, tap, tapAndWait, type } from '@testing/steps';

// The composers end on this tab, but the tests look only at its path, so an empty page will do.
jest.mock('@/pages/tabbar/home', () => ({ __esModule: true, default: () => null }));

const POST = '/pages/create/index';
const NOTICE = '/pages/group/noticeCreate';
const HOME = '/pages/tabbar/home';
/**
 * `type=25` makes a notice on this page only; on `POST` the same type gives a post that asks for
 * pictures. `dakaType` is the id that goes out as `check_info_id`.
 */
const OWN_NOTICE = `${NOTICE}?type=25&inCircle=1&dakaType=${circleIds.ecg}&circleId=3`;
const TEN_CHARACTERS = '先看节律再看心率电轴';

const heard = hearNames(userListUpdated, postCreated);
const textOf = (box: string) => screen.getByLabelText(box).props.value;

async function start(address: string) {
  await showPage(address);
  await pass();
}

/**
 * Text and picture together satisfy the rules of a plain post. It finds the box by the placeholder
 * of a post, so it does not fit answers or notices.
 */
async function publishWithPicture() {
  await type('发布一个动态', '今天的图');
  await pickPictures('/a.jpg');
  await tap('确定发布');
}

beforeEach(async () => {
  await signIn();
  jest.useFakeTimers();
});
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

// Some rows break several rules at once and so fix their order. An empty answer is also shorter
// than ten characters, yet the message about missing text comes first. Blank text counts as
// missing. In the last row `questionId` lifts the need for a picture, which leaves the category as
// the complaint.
test.each([
  ['isQuestion=1', '文', '请输入问题'],
  ['', ' \n', '请输入文字'],
  ['type=3', '', '请输入文字'],
  ['', '文', '请上传图片'],
  ['type=25', '文', '请上传图片'],
  ['isPhotosType=2', '', '请上传图片'],
  ['type=1', '文', '请上传视频'],
  [`questionId=${postIds.question}&isKnowledgeType=2`, '文', '请选择分类'],
])('with %j and the text %j it says %s', async (query, text, content) => {
  await start(`${POST}?${query}`);
  await type(query === 'type=3' ? '写一个回答' : '发布一个动态', text);
  await tap('确定发布');
  expect(openDialog.get()).toMatchObject({ title: '提示', content });
  // A refused draft must not reach the server at all.
  expect(postsSent()).toEqual([]);
});

// Only the named fields are compared. In the third row `topicType=3` wins over `dakaType=21` as
// `check_type`, and `circleId=9` goes out as `university_id`, which stays empty in the row with
// `isDeskCircle=1`. With a topic in the query the circle comes from that topic, so the supper
// topic gives 22 where the row without it gives 0.
test.each([
  ['', '发布动态', { type: 1, check_type: '', university_id: '', department: false, knowledge_tag: '' }],
  [
    'isDaka=1&dakaType=21&circleId=21&isDeskCircle=1',
    '发布动态',
    { type: 5, check_type: '21', university_id: '', department: true },
  ],
  ['isDaka=1&dakaType=21&circleId=9&topicType=3', '发布动态', { check_type: '3', university_id: '9' }],
  ['inCircle=1&dakaType=21&isDebunkType=1', '发布动态', { type: 18, check_type: '21' }],
  ['isNewToDayWorkType=1', '发布动态', { type: 18, check_type: '0' }],
  [`isNewToDayWorkType=1&topicId=${topicIds.supper}`, '发布动态', { check_type: '22', topics: ['133'] }],
  ['isIllnessType=1&disease_id=4&isMedicine=1', '用药经验', { type: 14, disease_id: '4' }],
  ['isIllnessType=1&disease_id=4&isMedicine=x', '临床经验', { type: 13 }],
  ['isPhotosType=1&photosId=6&isSignin=1', '上传照片', { type: 12, album_id: '6' }],
  ['isSignin=1&isBroadcaseTopic=0', '点歌', { type: 4 }],
  [`questionId=${postIds.question}`, '写回答', { type: 3, question_id: '1002', check_type: 21 }],
])('%j is called %s and sends %j', async (query, title, sent) => {
  await start(`${POST}?${query}`);
  expect(screen.getByRole('heading', { name: title })).toBeVisible();
  await publishWithPicture();
  expect(postsSent()).toMatchObject([sent]);
});

// Uploads are held back, so the first tap on the publish button finds the picture still on its
// way.
test('a check-in waits for its picture, keeps its reward, and hands over after two seconds', async () => {
  const uploads = holdUploads();
  await start(`${POST}?isDaka=1&dakaType=${circleIds.nightShift}`);
  await type('发布一个动态', '夜班');
  // Stands in for the page where a member is picked. The form appends the name to the text, and
  // the id 12 has to come back in `at_users`.
  act(() =>
    choicesInFront().memberMentioned.tell(User.parseJson({ id: 12, profile: { nickname: '周沐阳' } })),
  );
  await pickPictures('/a.jpg');
  await tap('确定发布');
  expect(notice.get()).toMatchObject({ text: '发布中', mask: false });
  // Before the tap the key would have closed this composer unasked.
  await move(hostStandIn.pressBackKey);
  await tapAndWait('取消');
  // Nothing has been sent while the upload is pending, and the composer is still in front.
  expect([currentPage().path, postsSent()]).toEqual([POST, []]);

  await uploads.finish('/a.jpg');
  await tap('确定发布');
  // Exactly one post goes out although the button was tapped twice.
  expect(postsSent()).toMatchObject([{ content: '夜班 @周沐阳 ', at_users: [12] }]);
  expect(postsSent()[0]?.images).toEqual([{ id: expect.any(Number), type: expect.any(String) }]);
  // The reward is filed under 22, the id of the circle that the query named.
  expect(store.getState().wallet).toMatchObject({ dakaInfo: { 22: { amount: 0.88 } }, hasSpeedCard: 1 });
  // 100 ms before the two seconds are over, the page is still there and no event has been told;
  // both follow once the time is up.
  await pass(1900);
  expect([currentPage()?.path, heard()]).toEqual([POST, []]);
  await pass(100);
  expect([currentPage()?.path, heard()]).toEqual([HOME, ['User_listUpdated', 'POST_EVENT_CREATED']]);
});

test('the day’s work goes home at once, and its late steps leave the next composer alone', async () => {
  await start(`${POST}?isNewToDayWorkType=1&inHome=1`);
  await tap('医学生自习室');
  // Tells the event that the circle picker would tell; the id of this circle is the '24' expected
  // below.
  act(() =>
    choicesInFront().circleChosen.tell(CircleStation.parseJson({ id: circleIds.imaging, title: '读片' })),
  );
  expect(screen.getByText('读片')).toBeVisible();
  await publishWithPicture();
  expect(postsSent()).toMatchObject([{ check_type: '24' }]);
  // No time has passed since the tap, so the day's work does not wait as a check-in does.
  expect([currentPage()?.path, appObject.tabIndex]).toEqual([HOME, '0']);

  act(() => open(POST));
  await pass();
  await type('发布一个动态', '下一条');
  // The late steps of the first post fall due while the second composer is in front. They may tell
  // their event, but must neither close this page nor touch its text.
  await pass(2000);
  expect([currentPage()?.path, textOf('发布一个动态')]).toEqual([POST, '下一条']);
  expect(heard()).toContain('POST_EVENT_CREATED');
});

test('a chip’s circle goes out with the id that its list gave, and is marked also when the picker named it', async () => {
  await start(`${POST}?isNewToDayWorkType=1&inHome=1`);
  act(() =>
    choicesInFront().circleChosen.tell(
      CircleStation.parseJson({ id: circleIds.ecg, title: '心电图每日一读' }),
    ),
  );
  expect(screen.getByRole('button', { name: '心电图每日一读', selected: true })).toBeVisible();
  // A tap on a chip replaces the circle that the picker had named.
  await tap('急诊夜班互助组');
  await publishWithPicture();
  expect(postsSent()).toMatchObject([{ check_type: circleIds.nightShift }]);
});

test('the flags for the anonymous board and a disease’s page are set, also when the page has been left', async () => {
  await start(`${POST}?isDebunkType=1&disease_id=4`);
  await publishWithPicture();
  // Leaves by hand before the delay is over. The flags for the board and the disease are set when
  // the response is accepted, so they do not depend on the page.
  act(() => back());
  await pass(2000);
  expect(postsSent()).toMatchObject([{ type: 7 }]);
  expect(appObject).toMatchObject({ debunkTabIndex: 2, isJustNowCreateIllnessPost: 1, cretaedSuccess: true });
});

test('an answer shows its question, and needs ten characters', async () => {
  await start(`${POST}?type=3&questionId=${postIds.question}`);
  expect(screen.getByText('轮转心内科前，心电图先补哪几块？')).toBeVisible();
  // Nine characters, one fewer than the rule accepts; the full ten pass below.
  await type('写一个回答', TEN_CHARACTERS.slice(1));
  await tap('确定发布');
  expect(notice.get()).toMatchObject({ kind: 'text', text: '标题必须大于10个字符' });

  await type('写一个回答', TEN_CHARACTERS);
  await tap('确定发布');
  // An answer may go without pictures, as the media rules cover only the kinds `images` and
  // `video`.
  expect(postsSent()).toMatchObject([{ type: 3, question_id: '1002', images: [], university_id: '' }]);
});

test('an answer goes out also when the server refuses the details of its question', async () => {
  // The question's id comes from the query, so the failed request costs only what would be shown
  // of the question.
  backend().troubles.set('refused', { path: '/post/detail' });
  await start(`${POST}?type=3&questionId=${postIds.question}`);
  await type('写一个回答', TEN_CHARACTERS);
  await tap('确定发布');
  expect(postsSent()).toMatchObject([{ type: 3, question_id: '1002', content: TEN_CHARACTERS }]);
});

test('an answer in a lesson is announced at once, earns nothing, and goes back after a second', async () => {
  await start(`${POST}?type=3&lessonId=5&questionId=${postIds.question}&isHideQuestion=1`);
  expect(screen.queryByText('问题')).toBeNull();
  await type('写一个回答', TEN_CHARACTERS);
  await tap('确定发布');
  // A lesson's answer goes to an address of its own instead of becoming a post.
  expect(sentTo('/kc/lesson-qa')).toMatchObject([{ lesson_id: '5', type: 21, question_id: '1002' }]);
  // Heard without any `pass`, unlike a post's event, which comes with the delayed steps.
  expect(heard()).toEqual(['POST_EVENT_CREATED']);
  await pass(1000);
  expect([currentPage()?.path, appObject.cretaedSuccess]).toEqual([HOME, undefined]);
});

test('the topic tapped last is sent, whichever answer comes last', async () => {
  await start(`${POST}?circleId=${circleIds.cases}`);
  // Only the first request for details is slow, so the answer for the first topic comes after that
  // for the second.
  backend().troubles.set('slow', { path: '/topic/detail', once: true });
  await tap('少见病例');
  await tap('误诊之后');
  // Long enough for the slow answer to arrive, which must not replace the later choice.
  await pass(10_000);
  await publishWithPicture();
  expect(postsSent()).toMatchObject([{ topics: [String(topicIds.lessonsLearnt)], check_type: '3' }]);
});

test('a topic that did not load is sent all the same, once its circle is known', async () => {
  backend().troubles.set('refused', { path: '/topic/detail' });
  await start(`${POST}?type=0&topicId=${topicIds.supper}`);
  await publishWithPicture();
  // The post needs the topic's circle as its `check_type`. As long as that is unknown, `send`
  // gives up with the failure text and creates nothing.
  expect([notice.get()?.text, postsSent()]).toEqual(['发布失败，请稍后重试', []]);

  backend().troubles.clear();
  // The second tap asks for the topic again and now learns its circle, 22.
  await tap('确定发布');
  expect(postsSent()).toMatchObject([{ topics: [String(topicIds.supper)], check_type: '22' }]);
});

// A topic in the query settles the circle: only that one is shown, and the button for choosing
// another is gone.
test.each([
  ['', ['心电图每日一读', '急诊夜班互助组']],
  [`&topicId=${topicIds.supper}`, ['急诊夜班互助组']],
])('the day’s work with "%s" offers or shows the circles %j', async (query, circles) => {
  await start(`${POST}?isNewToDayWorkType=1&inHome=1${query}`);
  const shown = ['心电图每日一读', '急诊夜班互助组'].filter((name) => screen.queryByText(name));
  expect(shown).toEqual(circles);
  expect(screen.queryByText('选择小组') === null).toBe(query !== '');
});

test('other circles offer no topics', async () => {
  await start(`${POST}?circleId=${circleIds.ecg}`);
  expect(sentTo('/universities/topics')).toMatchObject([{ check_type: '21' }]);
  expect(screen.queryByText('添加话题')).toBeNull();
});

test('a category that was handed back is shown, sent, and taken only once', async () => {
  // `appObject` carries the category from one page to the next, so it is filled before the
  // composer opens.
  Object.assign(appObject, { knowledge_selectType: 3, knowledge_selectNmae: '影像' });
  await start(`${POST}?isKnowledgeType=1`);
  expect(screen.getByText('影像')).toBeVisible();
  await publishWithPicture();
  expect(postsSent()).toMatchObject([{ type: 8, knowledge_tag: 3 }]);
  // Taking the category resets it to -1, so that the next composer does not inherit it.
  expect(appObject.knowledge_selectType).toBe(-1);
});

test('"取消" asks first', async () => {
  await start(POST);
  await type('发布一个动态', '写了一半');
  await tap('取消');
  // The text is still there while the question is open; only "退出" leaves.
  expect(textOf('发布一个动态')).toBe('写了一半');
  await tap('退出');
  await pass(500);
  expect(currentPage()?.path).toBe(HOME);
});

describe('the notice composer', () => {
  test('keeps a refused notice, sends no topic, and leaves at once without a word to the feeds', async () => {
    await start(OWN_NOTICE);
    expect(screen.queryByText('@朋友')).toBeNull();
    await type('发布一个公告', '周五读图');
    await tap('少见病例');
    // `once` refuses the first attempt alone, so the second tap can succeed with the same draft.
    backend().troubles.set('refused', { path: '/check-info/store-notice', once: true });
    await tap('确定发布');
    expect(notice.get()).toMatchObject({ kind: 'text', text: '系统繁忙，请稍后再试' });

    await tap('确定发布');
    // Both attempts carry the same body, which shows that the refusal lost nothing. The comparison
    // is exact, so the tapped topic would be noticed.
    const sent = { check_info_id: '21', content: '周五读图', images: [] };
    expect(sentTo('/check-info/store-notice')).toEqual([sent, sent]);
    expect(currentPage()?.path).toBe(HOME);
    await pass(2000);
    // Two seconds would be enough for a post's late steps; a notice has none.
    expect([heard(), appObject.cretaedSuccess]).toEqual([[], undefined]);
  });

  // Without `type=25` this page writes an ordinary post. No circle is named, so the page's
  // fallback '1' goes out.
  test('sends a plain post to the first station, and keeps its reward as an amount', async () => {
    await start(NOTICE);
    await publishWithPicture();
    expect(postsSent()).toMatchObject([{ check_type: '1' }]);
    expect(store.getState().wallet.dakaMoney).toBe(0.88);
  });

  // One tap chooses the department and a second one releases it, after which the fallback '0' is
  // sent instead of its id 8.
  test.each([
    [1, 8],
    [2, '0'],
  ])('after %i taps on a department and a reload of the list, sends %s', async (taps, check_type) => {
    await start(`${NOTICE}?inHome=1&isNewToDayWorkType=1`);
    for (let done = 0; done < taps; done++) await tap('心内科');
    act(() => open('/pages/group/noticeList'));
    await pass();
    act(() => back());
    await pass();
    // Two requests show that the list really was loaded again on coming back, so the choice has
    // outlived the reload.
    expect(sentTo('/circle-list')).toMatchObject([{ type: '5' }, { type: '5' }]);
    expect(screen.getByRole('button', { name: '心内科', selected: taps === 1 })).toBeVisible();
    await publishWithPicture();
    expect(postsSent()).toMatchObject([{ check_type }]);
  });
});
