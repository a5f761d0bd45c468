import { act, fireEvent, screen, within } from '@testing-library/react-native';

import { CircleStation } from '@/models/CircleStation';
import { postCreated } from '@/models/postEvents';
import { Topic } from '@/models/Topic';
import { User, userListUpdated } from '@/models/User';
import { appObject } from '@/platform/appObject';
import { notice, openDialog } from '@/platform/dialogs';
import { open, back, currentPage, pageAddress, replace } from '@/platform/navigation';
import { store } from '@/store';
import { homeCreateFinished } from '@/utils/posts/published';
import { circleIds, topicIds } from '@preview/backend/seed/ids';
import { backend, showPage, signIn } from '@testing/app';
import { choicesInFront, hearNames, pickPictures, postsSent } from '@testing/composer';
import { goBack, move, pass, sentTo, tap } from '@testing/steps';

// The home tab lies below every page here and is not what is tested.
jest.mock('@/pages/tabbar/home', () => ({ __esModule: true, default: () => null }));

const GROUP = '/pages/create/new-create';
const CHOOSER = '/pages/create/home-select-circle';
const FINISHED = '/pages/create/home-create-finished';
const TEXT = '记录学习工作...';

const write = (field: string, text: string) => fireEvent.changeText(screen.getByPlaceholderText(field), text);
const topic = (id: number) => Topic.parseJson({ id, title: `话题${id}` });

/**
 * Comparisons with `heard()` are against whole arrays, so they check the order of the events and
 * the absence of others as well.
 */
const heard = hearNames(userListUpdated, postCreated, homeCreateFinished);

beforeEach(async () => {
  await signIn();
  // Faked only after `signIn()`, which thus runs on real timers.
  jest.useFakeTimers();
});
// Without this the next test's `signIn()` would start on fake timers.
afterEach(() => jest.useRealTimers());

describe('the group composer', () => {
  // Each row gets one rule further than the row before, which pins their order. Rules differ on
  // blanks: a title of one space passes, a text of a space and a line break does not. An
  // experience needs no picture, so the third row gets as far as the missing circle. `undefined`
  // in the last row means that there is no title box to write in.
  test.each([
    ['createType=1', '', '', '请输入标题'],
    ['createType=1', ' ', ' \n', '请输入文字'],
    ['createType=1', ' ', '文', '请选择一个小组'],
    ['circleId=21', undefined, '文', '请上传图片或视频'],
  ])('with %s, title %j and text %j says %s', async (query, title, text, content) => {
    await showPage(`${GROUP}?${query}`);
    if (title !== undefined) write('经验标题', title);
    write(TEXT, text);
    await tap('确定发布');
    expect(openDialog.get()).toMatchObject({ title: '提示', content });
    expect(postsSent()).toEqual([]);
  });

  test('checks in: sends what was written, keeps the reward, and hands over after two seconds', async () => {
    await showPage(`${GROUP}?circleId=${circleIds.nightShift}&groupId=2`);
    expect(screen.getByText('小组: Vesko 打卡第0天')).toBeVisible();
    expect(sentTo('/topic/user-common')).toMatchObject([{ check_info_type_list: ['2'] }]);
    write(TEXT, '夜班');
    const colleague = User.parseJson({ id: 12, profile: { nickname: '周沐阳' } });
    // The same colleague is told twice on purpose: both mentions must stay in the text and both
    // ids in `at_users`.
    act(() => choicesInFront().memberMentioned.tell(colleague));
    act(() => choicesInFront().memberMentioned.tell(colleague));
    await tap('# 规培第一年');
    await pickPictures('/a.jpg');
    await pass(50);
    await tap('确定发布');

    // Each mention is appended with a space on either side, so two in a row leave a double space
    // between them.
    expect(postsSent()).toMatchObject([
      {
        content: '夜班 @周沐阳  @周沐阳 ',
        images: [{ id: expect.any(Number), type: expect.any(String) }],
        topics: [String(topicIds.firstYear)],
        type: 1,
        check_type: '22',
        at_users: [12, 12],
        activity_id: '0',
      },
    ]);
    expect(notice.get()).toMatchObject({ kind: 'success', text: '发布成功' });
    // The reward is filed under the circle's id, 22, the same id that the post carries as
    // `check_type`.
    expect(store.getState().wallet).toMatchObject({
      hasSpeedCard: 1,
      dakaInfo: { 22: { circleId: '22', amount: 0.88, red_pocket_text: '打卡红包已存入钱包' } },
    });
    expect(appObject.cretaedSuccess).toBe(true);

    // These two steps bracket the pause: after 1900 ms the composer is still in front and no event
    // was told, and 100 ms later both have changed.
    await pass(1900);
    expect([currentPage().path, heard()]).toEqual([GROUP, []]);
    await pass(100);
    expect(currentPage().path).toBe('/pages/tabbar/home');
    expect(heard()).toEqual(['User_listUpdated', 'POST_EVENT_CREATED']);
  });

  test('takes three topics at most, the newest first', async () => {
    const chosenTopics = () =>
      choicesInFront()
        .topics.get()
        .map(({ id }) => Number(id));
    await showPage(GROUP);
    // Fills all three places, so the next tap is a fourth topic and must be refused with a notice.
    act(() => choicesInFront().topicsConfirmed.tell([topic(1), topic(2), topic(3)]));
    await tap('# 规培第一年');
    expect(notice.get()?.text).toBe('最多选择3个话题');
    await tap('# 话题2');
    await tap('# 规培第一年');
    // Removing topic 2 leaves 1 and 3; the new topic then goes in front of them, giving first
    // year, 1, 3.
    expect(chosenTopics()).toEqual([topicIds.firstYear, 1, 3]);
  });

  test("sends an activity's post with its fixed topic into the chosen circle", async () => {
    await showPage(`${GROUP}?createType=2&activityId=7&topicId=${topicIds.ecg}&topicTitle=心电图`);
    expect(sentTo('/circle-list')).toEqual([{ type: '1', topic_id: '134' }]);
    // A tap on the fixed topic must change nothing: the post at the end still carries 134.
    await tap('# 心电图');
    await tap('心内科');
    // The name appears twice while the circle is chosen, once among the chosen and once among the
    // common ones. The second tap takes the choice back and leaves one.
    expect(screen.getAllByText('心内科')).toHaveLength(2);
    await tap('心内科');
    expect(screen.getAllByText('心内科')).toHaveLength(1);

    // Stands for an answer from the circle picker. The circle need not be among the common ones,
    // and its id becomes the post's `check_type`.
    act(() =>
      choicesInFront().circleChosen.tell(CircleStation.parseJson({ id: circleIds.imaging, name: '影像' })),
    );
    write(TEXT, '文');
    await pickPictures('/a.jpg');
    await pass(50);
    await tap('确定发布');
    expect(postsSent()).toMatchObject([{ topics: ['134'], check_type: '24', activity_id: 7 }]);
  });
});

/**
 * Every row has a button with the same text, so the button is looked up inside the row labelled
 * with the circle's name.
 */
async function choose(name: string) {
  fireEvent.press(within(screen.getByLabelText(name)).getByText('选择'));
  await pass();
}

describe('the home composer', () => {
  // The text travels as JSON in a page address, so it holds characters that mean something there:
  // `&`, `#`, `%`, `+`, `?`, a quote, a line break and an emoji.
  const content = 'a&b #1 100% +"x"\n😀?';

  // Ends on the chooser with nothing posted yet: the composer only hands its request on.
  async function handOnExperience() {
    await showPage('/pages/create/home-create?createType=1');
    write('经验标题', '题');
    write(TEXT, content);
    await tap('确定发布');
    await pass(400);
  }

  test('hands its post to the chooser unchanged, and again after coming back', async () => {
    await handOnExperience();
    const request = { title: '题', content, medias: [], type: 17, topics: [], at_users: [], activityId: 0 };
    expect(JSON.parse(currentPage().query.params ?? '')).toEqual(request);

    act(() => back());
    await pass(400);
    expect(notice.get()).toBeUndefined();
    // Only the title is written again. The old text must still be sent with it, which shows that
    // the composer kept its state beneath the chooser.
    write('经验标题', '新题');
    await tap('确定发布');
    await tap('直接发布');
    expect(postsSent()).toMatchObject([{ title: '新题', content, check_type: '' }]);
    expect(notice.get()).toEqual({ kind: 'loading', text: '', mask: true });
  });

  test('stays closed once its post is accepted, also when another page covers the chooser meanwhile', async () => {
    await handOnExperience();
    // Holds back the answer to the post until `release()` is called, which leaves time to press
    // back and to open another page while it is pending.
    const release = backend().troubles.set('silent', { path: '/post/create', once: true });
    await tap('直接发布');
    await move(hostStandIn.pressBackKey);
    expect(currentPage().path).toBe(CHOOSER);

    await move(() => open('/pages/official/index'));
    release();
    await pass(2000);
    expect(heard()).toEqual(['User_listUpdated', 'POST_EVENT_CREATED']);
    // Going back from the covering page must uncover the finished page, not the chooser, from
    // which the post could be sent again.
    await goBack();
    expect([currentPage().path, postsSent().length]).toEqual([FINISHED, 1]);
  });
});

describe('the circle chooser', () => {
  const params = JSON.stringify({ content: '文', checkType: 8 });
  const showChooser = (type?: string) => showPage(pageAddress(CHOOSER, { params, type }));

  test('joins first, and only once when the post is refused', async () => {
    // Only the first post is refused, after the join has gone through. The second try must
    // therefore send the post again but not the join.
    backend().troubles.set('refused', { path: '/post/create', once: true });
    await showChooser();
    await choose('护理技能打卡');
    expect(notice.get()).toEqual({ kind: 'text', text: '系统繁忙，请稍后再试', mask: false });
    await choose('护理技能打卡');
    await pass(2000);
    await pass(400);
    expect(sentTo('/check-info/user-add')).toEqual([{ check_info_id: '23' }]);
    expect(postsSent()).toMatchObject([{ check_type: '23' }, { check_type: '23' }]);
    expect(heard()).toEqual(['User_listUpdated', 'POST_EVENT_CREATED']);
    expect(store.getState().wallet.dakaInfo[23]?.amount).toBe(0.88);
    expect(currentPage()).toEqual({ path: FINISHED, query: { circleId: '23' } });
  });

  // The join comes before the post, so when it fails in either way no post may be sent and no
  // event told.
  test.each([
    ['refused', '系统繁忙，请稍后再试'],
    ['halfway', '发布失败，请稍后重试'],
  ] as const)('publishes nothing after a %s join', async (trouble, text) => {
    backend().troubles.set(trouble, { path: '/check-info/user-add' });
    await showChooser();
    await choose('护理技能打卡');
    expect([notice.get()?.text, postsSent(), heard()]).toEqual([text, [], []]);
  });

  // The chooser is replaced by a new one between the two taps, so the knowledge that the post was
  // sent cannot rest on the page's own state alone.
  test('publishes once though the response is lost and the chooser is opened anew', async () => {
    backend().troubles.set('halfway', { path: '/post/create' });
    await showChooser();
    await tap('直接发布');
    expect(notice.get()?.text).toBe('网络异常，内容可能已发布，请稍后重试');
    await move(() => replace(CHOOSER, { params }));
    await tap('直接发布');
    await pass(2400);
    expect([currentPage().path, postsSent().length]).toEqual([FINISHED, 1]);
  });

  // Unlike the default chooser, these types finish without the two-second pause, tell only
  // `POST_EVENT_CREATED` and leave the wallet without a reward entry.
  test.each([
    ['2', '1', '', '直接提问'],
    ['3', '5', '3', '直接发布'],
  ])(
    'of type %s asks for its own lists, finishes at once and keeps no reward',
    async (type, own, tab, button) => {
      await showChooser(type);
      expect(sentTo('/circle-list')).toEqual([{ type: own, topic_id: '' }]);
      expect(sentTo('/circle/index-list')[0]).toEqual({ tab, page: '1', topic_id: '' });
      expect(screen.getByText(button)).toBeVisible();
      await choose(type === '2' ? '护理技能打卡' : '呼吸内科');
      await pass(400);
      expect([currentPage().path, heard()]).toEqual([FINISHED, ['POST_EVENT_CREATED']]);
      expect([store.getState().wallet.dakaInfo, appObject.cretaedSuccess]).toEqual([{}, undefined]);
    },
  );

  // The first request is cut-off JSON; the other two parse without error but are not an object
  // holding a post, so catching parse errors would not be enough.
  test.each(['{"content":', '[1]', 'null'])('offers nothing for the request %s', async (broken) => {
    await showPage(pageAddress(CHOOSER, { params: broken }));
    expect(screen.getByText('内容有误，请返回重试')).toBeVisible();
    expect(screen.queryByText(/^(选择|直接发布)$/)).toBeNull();
  });
});

// Both ways to the home tab tell `home-create-finished`, while entering the circle tells nothing.
// Without a circle id the home address also carries no `tabType`.
test.each([
  ['21', '返回首页', '/pages/tabbar/home', { tabType: '0' }, ['home-create-finished']],
  ['21', '进入小组', '/pages/circle/index', { topicType: '21' }, []],
  ['', '完成', '/pages/tabbar/home', {}, ['home-create-finished']],
])('finished in the circle "%s", %s leads to %s', async (circleId, button, path, query, events) => {
  await showPage(pageAddress(FINISHED, { circleId }));
  await tap(button);
  await pass(400);
  expect([currentPage(), heard()]).toEqual([{ path, query }, events]);
});
