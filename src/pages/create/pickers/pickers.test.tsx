/*
 * Tests the picker pages through the running app: each test opens a picker by its address over an
 * empty page, taps and types, and then checks three places. These are the choices of the opener,
 * the requests that reached the test backend, and the page that is in front at the end. Fake
 * timers let the tests step through pauses to the millisecond, and the backend's troubles hold
 * back or refuse single answers to force a certain order.
 */
import { act, fireEvent, screen, within } from '@testing-library/react-native';

import type { Choices } from '@/components/Composer';
import { Disease } from '@/models/Disease';
import { Topic } from '@/models/Topic';
import { notice } from '@/platform/dialogs';
import type { Heard, Undo } from '@/platform/events';
import { asAddress, currentPage, open } from '@/platform/navigation';
import { VE } from '@/platform/storage';
import { commentAtUser } from '@/utils/posts/mentions';
import { circleIds, topicIds } from '@preview/backend/seed/ids';
import { backend, show, SHOWN_PATH, signIn } from '@testing/app';
import { choicesInFront } from '@testing/composer';
import { pass, sentTo, tap, type } from '@testing/steps';

// The home tab lies below every page here and is not what is tested.
jest.mock('@/pages/tabbar/home', () => ({ __esModule: true, default: () => null }));

let undos: Undo[] = [];
/** Those of the page that opens each picker. */
let opener: Choices;

/**
 * The returned array goes on filling as events arrive, so a test must start listening before the
 * tap and read the array after it.
 */
function listenTo<T>(event: Heard<T>) {
  const payloads: T[] = [];
  undos.push(event.hear((payload) => payloads.push(payload)));
  return payloads;
}

async function openPicker(name: string) {
  act(() => open(asAddress(`/pages/create/${name}`)));
  await pass();
}

/** Both taps land before the page has gone. */
async function doubleTap(target: Parameters<typeof fireEvent.press>[0]) {
  act(() => {
    fireEvent.press(target);
    fireEvent.press(target);
  });
  await pass();
}

const section = (title: string) => within(screen.getByLabelText(title));
/**
 * Returns the rendered strings instead of nodes, so that toEqual checks wording, order and number
 * together.
 */
const textsOf = (scope: Pick<typeof screen, 'queryAllByText'>, pattern: RegExp) =>
  scope.queryAllByText(pattern).map((text) => text.props.children);
/**
 * Being at exactly this page also shows that a double tap has not gone back one step too far, to
 * the home tab below.
 */
const expectClosed = () => expect(currentPage().path).toBe(SHOWN_PATH);

beforeEach(async () => {
  await signIn();
  jest.useFakeTimers();
  await show(<></>);
  // Taken before a picker opens, while the page that will open it is still in front.
  opener = choicesInFront();
});
afterEach(() => {
  // Some listeners sit on events that outlive a page, such as commentAtUser, and would otherwise
  // hear the payloads of later tests.
  for (const undo of undos) undo();
  undos = [];
  jest.useRealTimers();
});

describe('the mention picker', () => {
  const BOX = '请搜索你想@的人';
  const NOBODY = '你还没有关注任何人哦～';
  // Counts first pages alone, so loading more results of the same text does not look like another
  // search.
  const searches = () =>
    sentTo('/search/home')
      .filter(({ page }) => page === '1')
      .map(({ search_content }) => search_content);

  test.each([
    ['a composer', '', ['周明远'], []],
    ['a comment', '?isComment=1', [], ['周明远']],
  ])('answers %s alone, and once', async (_, query, toComposer, toComment) => {
    // Listens on both sides at once, because the point is as much that the other side stays
    // silent. Two taps must still give a single name.
    const heard = [listenTo(opener.memberMentioned), listenTo(commentAtUser)];
    await openPicker(`select-user${query}`);
    await doubleTap(screen.getByText('周明远'));
    expect(heard.map((users) => users.map(({ nickName }) => nickName))).toEqual([toComposer, toComment]);
    expectClosed();
  });

  test('searches the first character at once, and the rest after a pause', async () => {
    await openPicker('select-user');
    await type(BOX, '小');
    expect(screen.queryByText('我关注的')).toBeNull();
    // The pause counts from the latest text: "小吴" comes 600 ms after "小", is still unsearched 999
    // ms later, and goes out with the next millisecond.
    await pass(600);
    await type(BOX, '小吴');
    await pass(999);
    expect(searches()).toEqual(['小']);
    await pass(1);
    expect(searches()).toEqual(['小', '小吴']);
    expect(textsOf(screen, /小/)).toEqual(['医学生小吴']);

    // Emptying the box before the pause has run out cancels the pending search, so the count stays
    // at two and the followed members return.
    await type(BOX, '小吴吴');
    await type(BOX, '');
    await pass(1000);
    expect(searches()).toHaveLength(2);
    expect(screen.getByText('周明远')).toBeVisible();
  });

  test('searches a word that was typed at once a second time only if it has found nothing', async () => {
    await openPicker('select-user');
    await type(BOX, '林晓');
    await pass(1000);
    // The word was searched as soon as it appeared. When the pause ends it already has results, so
    // no second request follows.
    expect(searches()).toEqual(['林晓']);

    await type(BOX, '');
    // Refuses just the immediate search. The list is then still empty when the pause ends, which
    // is why "小吴" is sent twice and the second attempt fills the list.
    backend().troubles.set('refused', { path: '/search/home', once: true });
    await type(BOX, '小吴');
    await pass(1000);
    expect(searches()).toEqual(['林晓', '小吴', '小吴']);
    expect(textsOf(screen, /小/)).toEqual(['医学生小吴']);
  });

  test('drops the late answer to an older text', async () => {
    await openPicker('select-user');
    // Holds the answer for "小" until the results for "林晓" are in. The pattern below would match
    // names from either search, so a late answer that got through would show.
    const release = backend().troubles.set('silent', { path: '/search/home', once: true });
    await type(BOX, '小');
    await type(BOX, '林晓');
    await pass(1000);
    release();
    await pass();
    expect(textsOf(screen, /小|林/)).toEqual(['林晓棠']);
  });

  test('says that nobody is followed once that is known, but nothing of a search without results', async () => {
    // Replaces the account from beforeEach with one that follows nobody.
    await signIn('noMobile');
    const release = backend().troubles.set('silent', { path: '/user/follows' });
    await openPicker('select-user');
    // While the answer is held back the list is empty too, but that does not yet prove that nobody
    // is followed.
    expect(screen.queryByText(NOBODY)).toBeNull();
    release();
    await pass();
    expect(screen.getByText(NOBODY)).toBeVisible();
    await type(BOX, '查无此人');
    expect(screen.queryByText(/哦～/)).toBeNull();
  });
});

describe('the topic picker', () => {
  const kept = () => opener.topics.get().map(({ id }) => Number(id));

  // Every test here starts with one topic already chosen, which takes up one of the three places.
  beforeEach(() => opener.topics.set([Topic.parseJson({ id: 9, title: '活动话题' })]));

  test('takes three topics at most, and confirms them newest first', async () => {
    const heard = listenTo(opener.topicsConfirmed);
    await openPicker('select-topic?groupId=5');
    // Matching an array also checks its length: exactly one request for each value of rec, both
    // narrowed to the group.
    expect(sentTo('/topic/publish-more')).toMatchObject([
      { 'check_info_type_list[]': '5', rec: '1' },
      { 'check_info_type_list[]': '5', rec: '0' },
    ]);
    // With topic 9 in place, the first two taps fill the list and the third meets the limit.
    for (const title of ['# 读片心得', '# 少见病例', '# 误诊之后']) await tap(title);
    expect(notice.get()).toMatchObject({ kind: 'text', text: '最多选择3个话题' });
    expect(section('更多话题').getAllByRole('button', { selected: true })).toHaveLength(1);

    // Untaps the topic that was there from the start, leaving the two new ones with the later pick
    // in front.
    await tap('# 活动话题');
    await doubleTap(screen.getByText('确定'));
    expect(kept()).toEqual([topicIds.rareCases, topicIds.reading]);
    // One payload for two taps on "确定", equal to what the opener now holds.
    expect(heard).toEqual([opener.topics.get()]);
    expectClosed();
  });

  test('going back keeps the choice without confirming it', async () => {
    const heard = listenTo(opener.topicsConfirmed);
    await openPicker('select-topic');
    await tap('# 读片心得');
    await tap('返回');
    // Picks are written to the opener at once, the newest in front; confirming adds just the
    // event, which going back leaves out.
    expect(kept()).toEqual([topicIds.reading, 9]);
    expect(heard).toEqual([]);
  });
});

describe('the circle picker', () => {
  test('narrows both lists to the topic, and hands back one circle', async () => {
    const heard = listenTo(opener.circleChosen);
    await openPicker('select-circle?topicId=134');
    expect(sentTo('/circle-list')).toEqual([{ type: '1', topic_id: '134' }]);
    expect(sentTo('/circle/index-list')[0]).toEqual({ tab: '', page: '1', topic_id: '134' });
    expect(screen.getByText('打卡6天')).toBeVisible();
    // The button's words are looked up within one circle's section. The expected array has one
    // entry, so the second tap must not choose again.
    await doubleTap(section('护理技能打卡').getByText('选我'));
    expect(heard).toMatchObject([{ id: String(circleIds.nursing) }]);
    expectClosed();
  });
});

describe('the question types', () => {
  test('lead on with the one chosen, as the server sent it', async () => {
    await openPicker('home-create-qtype');
    // The second tap on the same type takes the choice back, so "确定" has nothing to lead on with
    // and the page stays.
    for (const words of ['用药咨询', '用药咨询', '确定']) await tap(words);
    expect(currentPage().path).toBe('/pages/create/home-create-qtype');

    // A second type replaces the first instead of joining it.
    for (const words of ['用药咨询', '考试&升学']) await tap(words);
    expect(section('已选').queryByText('用药咨询')).toBeNull();
    await tap('确定');
    // The ampersand in the title is the hard part: unless the address encodes it, the query would
    // be cut in two there.
    const selectedLabel = JSON.stringify({ id: 5, label_id: 105, title: '考试&升学' });
    expect(currentPage()).toEqual({
      path: '/pages/create/new-index',
      query: { from: '9', pageType: '2', type: '2', selectedLabel },
    });
  });
});

describe('the disease picker', () => {
  const BOX = '搜索疾病关键字';
  const chosen = () => opener.diseases.get().map(({ chinaName }) => chinaName);
  // Gives one entry for each row of that name, so a disease that stands in two lists yields two
  // marks.
  const marks = (name: string) =>
    screen.getAllByRole('checkbox', { name }).map((row) => row.props.accessibilityState.checked);

  // With hide=1 the request names no department and the heading drops its name, yet the common
  // diseases stay. Without an id they are missing as well.
  test.each([
    ['id=8', '8', ['常用疾病', '心内科全部疾病']],
    ['id=8&hide=1', '', ['常用疾病', '全部疾病']],
    ['hide=0', '', ['全部疾病']],
  ])('with %s lists the department "%s" under %j', async (query, check_info_id, headings) => {
    await openPicker(`select-illness?${query}`);
    expect(sentTo('/diseases/cate-diseases')[0]).toMatchObject({ check_info_id, page: '1' });
    expect(textsOf(screen, /(常用|全部)疾病$/)).toEqual(headings);
  });

  test('shows no row that the common diseases would still push down', async () => {
    // The common diseases come above the full list, so rows drawn before they arrive would move
    // under a finger. The search box may show already.
    const release = backend().troubles.set('silent', { path: '/diseases/list' });
    await openPicker('select-illness?id=8');
    expect(screen.getByLabelText(BOX)).toBeVisible();
    expect(screen.queryAllByRole('checkbox')).toEqual([]);
    release();
    await pass();
    expect(textsOf(screen, /(常用|全部)疾病$/)).toEqual(['常用疾病', '心内科全部疾病']);
  });

  test('shows the full list when the common diseases are refused', async () => {
    backend().troubles.set('refused', { path: '/diseases/list' });
    await openPicker('select-illness?id=8');
    expect(textsOf(screen, /(常用|全部)疾病$/)).toEqual(['心内科全部疾病']);
  });

  test('loads the departments under its own words', async () => {
    // Never released, so the loading notice is still up when it is read.
    backend().troubles.set('silent', { path: '/circle-list' });
    await openPicker('select-illness?id=8');
    expect(notice.get()?.text).toBe('加载中');
  });

  test('shows only its bar without departments', async () => {
    backend().troubles.set('refused', { path: '/circle-list' });
    await openPicker('select-illness?id=8');
    expect(screen.queryByLabelText(BOX)).toBeNull();
    expect(screen.queryAllByRole('checkbox')).toEqual([]);
    expect(notice.get()).toBeUndefined();
  });

  test('marks a disease alike in every list', async () => {
    opener.diseases.set([Disease.parseJson({ id: 804, c_name: '高血压' })]);
    await openPicker('select-illness?id=8');
    // The disease was chosen before the page opened, and both of its rows show that from the
    // start.
    expect(marks('高血压')).toEqual([true, true]);
    await tap('急性心肌梗死');
    expect(chosen()).toEqual(['高血压', '急性心肌梗死']);
    await tap('高血压');
    expect(marks('高血压')).toEqual([false, false]);

    // Looked up within the chosen section, because the same name also stands in the rows below.
    // Pressing the chip there unmarks those rows too.
    fireEvent.press(section('已选择').getByText('急性心肌梗死'));
    expect(marks('急性心肌梗死')).toEqual([false, false]);
    expect(chosen()).toEqual([]);
  });

  test.each([
    ['a newer text', '肺栓', ['肺栓塞']],
    ['an emptied box', '', []],
  ])('a late answer does not replace the results of %s', async (_, text, names) => {
    await openPicker('select-illness?id=8');
    // The answer for "肺" arrives after the text has changed. It would match the pattern below, so
    // it must be dropped whether the box holds "肺栓" or nothing.
    const release = backend().troubles.set('silent', { path: '/diseases/search', once: true });
    await type(BOX, '肺');
    await type(BOX, text);
    release();
    await pass();
    expect(textsOf(screen, /肺/)).toEqual(names);
  });

  test('stays in search mode until "取消", and keeps its results when a search fails', async () => {
    await openPicker('select-illness?id=8');
    fireEvent(screen.getByLabelText(BOX), 'focus');
    fireEvent(screen.getByLabelText(BOX), 'submitEditing');
    expect(notice.get()?.text).toBe('请输入内容');

    await type(BOX, '川');
    // Without once, the refusal lasts for the rest of the test. "川崎病" can still be tapped because
    // the results for "川" remain.
    backend().troubles.set('refused', { path: '/diseases/search' });
    await type(BOX, '川崎');
    await tap('川崎病');
    // Clears the results but not the search mode: no common disease shows until "取消", and the
    // disease chosen meanwhile survives both.
    await tap('清空');
    expect(screen.queryAllByRole('checkbox')).toEqual([]);
    await tap('取消');
    expect(screen.getByText('常用疾病')).toBeVisible();
    await tap('确定');
    expect(chosen()).toEqual(['川崎病']);
    expectClosed();
  });
});

describe('the department chooser', () => {
  const CHOOSER = 'add-case-choose-desk';
  const chips = (title: string) => textsOf(section(title), /科$/);
  const saved = () => opener.departments.get().map(({ title }) => title);

  test('asks the server until it has a list to keep', async () => {
    // An empty stored list counts as none, so the first opening has to ask the server.
    await VE.setStorage(CHOOSER, []);
    backend().troubles.set('refused', { path: '/circle-list', once: true });
    // The first opening is refused and shows nothing, the second asks again and gets 8, and the
    // third shows 8 from what was kept. That makes two requests for three openings.
    for (const count of [0, 8, 8]) {
      await openPicker(CHOOSER);
      expect(chips('选择科室')).toHaveLength(count);
      await tap('返回');
    }
    expect(sentTo('/circle-list')).toHaveLength(2);
  });

  test('moves a tapped department to the front of the other list, and saves only with "完成"', async () => {
    opener.departments.set([{ id: String(circleIds.paediatrics), title: '儿科' }]);
    await openPicker(CHOOSER);
    expect(chips('选择科室')).not.toContain('儿科');
    await tap('儿科');
    // Leaves without saving, so the opener keeps "儿科" although it was moved off the chosen list on
    // the page.
    await tap('返回');
    expect(saved()).toEqual(['儿科']);

    await openPicker(CHOOSER);
    // "急诊科" goes over and comes back, which puts it at the front of the unchosen list. "普外科" stays
    // chosen and stands before "儿科".
    for (const title of ['急诊科', '普外科', '急诊科']) await tap(title);
    expect(chips('选择科室').slice(0, 3)).toEqual(['急诊科', '心内科', '呼吸内科']);
    await tap('完成');
    expect(saved()).toEqual(['普外科', '儿科']);
    expectClosed();
  });
});

describe('the keyword page', () => {
  // Both the full-width and the plain semicolon separate keywords, while commas belong to the
  // keyword. Spaces around a word, the ideographic one included, are trimmed, and empty parts and
  // repeats fall away. Blanks alone add nothing, yet the page still closes.
  test.each([
    ['息肉；直肠癌;根治术', ['发热', '息肉', '直肠癌', '根治术']],
    ['\u3000咳嗽 ；；发热;咳嗽', ['发热', '咳嗽']],
    ['咳嗽，咳痰,胸痛', ['发热', '咳嗽，咳痰,胸痛']],
    ['  ', ['发热']],
  ])('makes of "%s" %j', async (text, keywords) => {
    opener.keywords.set(['发热']);
    await openPicker('add-keyword');
    fireEvent.changeText(screen.getByPlaceholderText(/^添加多个关键字/), text);
    await tap('确定添加');
    expect(opener.keywords.get()).toEqual(keywords);
    expectClosed();
  });

  // Unlike blanks, a box that was never filled keeps the page open with a notice.
  test('refuses an empty input', async () => {
    await openPicker('add-keyword');
    await tap('确定添加');
    expect(notice.get()).toMatchObject({ kind: 'text', text: '关键字为空' });
    expect(currentPage().path).toBe('/pages/create/add-keyword');
  });
});
