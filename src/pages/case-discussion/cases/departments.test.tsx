/*
 * Covers the places where a member chooses departments: the case tab, the case discussion, and the
 * clinical questions, each with its chooser. The tests tap through the pages, then compare the
 * selected tab and the chips with the requests that the test backend received. `troubles` makes
 * that backend refuse or hold back its answers, and the function it returns lets held ones go.
 * Timers are faked, so delays are passed explicitly.
 */
import { act, screen, within } from '@testing-library/react-native';

import { Post } from '@/models/Post';
import { postDeleted } from '@/models/postEvents';
import { List } from '@/platform/List';
import { back, currentPage, open } from '@/platform/navigation';
import { VE } from '@/platform/storage';
import { TABBAR_DESKS_KEY } from '@/store/issued';
import { circleIds, postIds } from '@preview/backend/seed/ids';
import { backend, showPage, signIn } from '@testing/app';
import { move, pass, sentTo, tap, tapInTurn } from '@testing/steps';

const { cardiology, respiratory, emergency, surgery, paediatrics } = circleIds;
const CHOOSER = '/pages/tabbar/add-case-choose-desk';
const DISCUSSION = '/pages/case-discussion/index';
const EDITOR = '/pages/case-discussion/choose-likedesk';

beforeEach(async () => {
  jest.useFakeTimers();
  await signIn();
});

/**
 * Gives the texts inside an element in the order in which they are rendered.
 */
const textsIn = (element: ReturnType<typeof screen.getByText>) =>
  within(element)
    .queryAllByText(/./)
    .map(({ props }) => props.children);

/**
 * The first text under the label is the heading itself, so it is cut off.
 */
const chipsUnder = (heading: string) => textsIn(screen.getByLabelText(heading)).slice(1);

/**
 * With no selected tab this reads the first text of the whole screen, so the comparison fails on a
 * value instead of the lookup throwing.
 */
const currentTab = () => textsIn(screen.getAllByRole('tab', { selected: true })[0] ?? screen.root)[0];

describe('the case tab', () => {
  // The choice is stored before the page is shown, so that the page finds it when it opens.
  const start = async (stored: unknown) => {
    await VE.setStorage(TABBAR_DESKS_KEY, stored);
    await showPage('/pages/tabbar/case');
    await pass(600);
  };

  // Nothing, an empty list and something that is no list all count as no choice made.
  test.each([[undefined], [[]], [{ id: 8 }]])('opens its chooser when %j is stored', async (stored) => {
    await start(stored);
    expect(currentPage()?.path).toBe(CHOOSER);
  });

  test('after a new choice it is back on "推荐", which alone is loaded again', async () => {
    await start([{ id: cardiology, title: '心内科' }]);
    // This loads the department's list once before the choice changes, so that a second load would
    // show in the count below.
    await tap(screen.getByRole('tab', { name: '心内科' }));
    await tapInTurn('选科室', '儿科');
    expect(chipsUnder('我的科室')).toEqual(['关注', '最新', '儿科', '心内科']);
    await tap('完成');
    await pass(600);

    expect(currentTab()).toBe('推荐');
    await tap(screen.getByRole('tab', { name: '心内科' }));
    const firstPages = (path: string) => sentTo(path).filter(({ page }) => page === '1');
    // The recommended tab's key contains the department ids, so going from 8 to 13 and 8 makes it
    // another tab with its own first page. The key of "心内科" stays the same, and its second visit
    // asks for nothing.
    expect(firstPages('/posts/home-list').map((sent) => sent.check_type_list)).toEqual(['8', '13,8']);
    expect(firstPages('/universities/post-list')).toEqual([
      { type: '16', need_image: '1', check_type: '8', page: '1' },
    ]);
    expect(await VE.getStorage(TABBAR_DESKS_KEY)).toMatchObject([
      { id: paediatrics, logo: {} },
      { id: cardiology },
    ]);
  });

  test('a department with the id 1 is a department, and another account gets new lists', async () => {
    await start([{ id: 1, title: '全科' }]);
    await tap('全科');
    // The id must reach the server as a department, and must not lead to the followed cases.
    expect(sentTo('/universities/post-list')[0]).toMatchObject({ check_type: '1' });
    expect(sentTo('/case/user-followed')).toEqual([]);

    // The first account's requests are still in the record, so only a higher count proves that the
    // new account asked again.
    const asked = sentTo('/posts/home-list').length;
    await signIn('admin');
    await pass();
    expect(sentTo('/posts/home-list').length).toBeGreaterThan(asked);
  });

  test('a pull-down shows its row until the list has been reloaded', async () => {
    await start([{ id: cardiology, title: '心内科' }]);
    // Without a path this holds back every answer. The row must outlast the two seconds below, so
    // it hangs on the answer and not on a timer.
    const release = backend().troubles.set('silent');
    await move(() => screen.UNSAFE_getByType(List).props.refreshControl.props.onRefresh());
    await pass(2000);
    expect(screen.getByLabelText('刷新')).toBeOnTheScreen();
    await move(release);
    expect(screen.queryByLabelText('刷新')).toBeNull();
  });

  test('a stored empty list of departments is asked for again', async () => {
    // An empty list kept from earlier must not count as loaded, or the chooser would have nothing
    // to offer.
    await VE.setStorage('tabbar-desk-list', []);
    await start(undefined);
    expect(chipsUnder('选择科室')).toContain('儿科');
    expect(await VE.getStorage('tabbar-desk-list')).toHaveLength(chipsUnder('选择科室').length);
  });

  test('"写病例" asks an uncertified member for the certification', async () => {
    await signIn('uncertified');
    await start([{ id: cardiology, title: '心内科' }]);
    await tap('写病例');
    expect(screen.getByText(/开始使用/)).toBeOnTheScreen();
    expect(currentPage()?.path).toBe('/pages/tabbar/case');
  });
});

describe('the case discussion', () => {
  // `initPage` counts tabs from 0, and 9 is past the last one. A `tabId` goes before it: 1 gives
  // "推荐", the id of a shown department gives that department, and 999, which fits no tab, leaves
  // the decision to `initPage`.
  test.each([
    ['', '推荐'],
    ['initPage=2', '呼吸内科'],
    ['initPage=9', '推荐'],
    [`initPage=2&tabId=${cardiology}`, '心内科'],
    ['initPage=2&tabId=1', '推荐'],
    ['initPage=2&tabId=999', '呼吸内科'],
  ])('with "%s" it shows %s', async (query, title) => {
    await showPage(`${DISCUSSION}?${query}`);
    expect(currentTab()).toBe(title);
  });

  test('a return from a case shows the tab that the member had chosen, and not the one asked for', async () => {
    await showPage(`${DISCUSSION}?tabId=${cardiology}`);
    await tap(screen.getByRole('tab', { name: '呼吸内科' }));
    await tap(/^以反复咯血/);
    expect(currentPage()).toMatchObject({
      path: '/pages/post/illness-case-new',
      query: { id: `${postIds.structuredCase}` },
    });
    // The query still carries the `tabId` of "心内科", which must not be applied a second time on
    // return.
    await move(back);
    expect(currentTab()).toBe('呼吸内科');
  });

  test('a pull-down reloads every list that exists', async () => {
    await showPage(`${DISCUSSION}?circleId=5`);
    await tap(screen.getByRole('tab', { name: '心内科' }));
    // Emptying the record leaves only what the pull-down sends. Opening "心内科" beforehand made its
    // list exist, so two lists have to reload.
    backend().requests.length = 0;
    await move(() => screen.UNSAFE_getAllByType(List)[0]?.props.refreshControl.props.onRefresh());
    // The match is exact: the recommended list is asked for without `university_id`, although the
    // page was opened with a circle, while the department's list below carries it.
    expect(sentTo('/posts/home-list')[0]).toEqual({ type: '16', page: '1', check_type_list: '' });
    expect(sentTo('/universities/post-list')[0]).toMatchObject({
      check_type: '8',
      university_id: '5',
      check_type_list: '',
    });
  });

  // A tap on a title toggles it, so the same call adds a department or removes it, depending on
  // what is chosen at the time.
  async function toggleInEditor(...titles: string[]) {
    await tap('选科室');
    await tapInTurn(...titles, '完成');
    await pass(600);
  }

  test('other departments get a new pager, which stands on the same tab with the same posts', async () => {
    await showPage(DISCUSSION);
    await tap(screen.getByRole('tab', { name: '呼吸内科' }));
    const pager = screen.getByTestId('pager');
    // Post lists get no answer from here on, so the post seen afterwards must have been loaded
    // before the pager was replaced.
    backend().troubles.set('silent', { path: '/universities/post-list' });
    await toggleInEditor('儿科');

    // Comparing first keeps a failure from printing two whole element trees.
    expect(screen.getByTestId('pager') === pager).toBe(false);
    expect(currentTab()).toBe('呼吸内科');
    expect(screen.getByText(/^以反复咯血/)).toBeOnTheScreen();

    // The new pager has not drawn "推荐" yet.
    act(() => postDeleted.tell(Post.parseJson({ id: postIds.structuredCase })));
    await tap(screen.getByRole('tab', { name: '推荐' }));
    expect(screen.getByText(/^以上腹痛就诊/)).toBeOnTheScreen();
    expect(screen.queryByText(/^以反复咯血/)).toBeNull();
  });

  test('a choice that is stored slowly is waited for, and shown', async () => {
    await showPage(DISCUSSION);
    await move(() => open(EDITOR));
    const release = backend().troubles.set('silent', { path: '/case/store-circles' });
    // The order matters: the member goes back while the choice is still being stored, and only
    // then does the server answer.
    await tapInTurn('儿科', '完成');
    await move(back);
    await move(release);
    expect(screen.getByRole('tab', { name: '儿科' })).toBeOnTheScreen();
  });

  test('a removed department gives way to "推荐", and is loaded anew when it is added again', async () => {
    await showPage(DISCUSSION);
    await tap(screen.getByRole('tab', { name: '呼吸内科' }));
    // "呼吸内科" is chosen at the start, so this first call removes it and the next one adds it back.
    await toggleInEditor('呼吸内科');
    expect(currentTab()).toBe('推荐');

    await toggleInEditor('呼吸内科');
    expect(currentTab()).toBe('推荐');
    backend().requests.length = 0;
    await tap(screen.getByRole('tab', { name: '呼吸内科' }));
    // One first page means that the list from before the removal was not reused.
    expect(sentTo('/universities/post-list').filter(({ page }) => page === '1')).toHaveLength(1);
  });

  test('the first choice sends nothing without a department, and otherwise the latest first', async () => {
    await showPage('/pages/case-discussion/choose-firstdesk');
    // The first "选好了" has nothing to send. "急诊科" is tapped twice and so drops out, which leaves
    // "儿科" and then "普外科", sent with the later one in front.
    await tapInTurn('选好了', '儿科', '急诊科', '普外科', '急诊科', '选好了');
    expect(sentTo('/case/store-circles')).toEqual([{ list: [surgery, paediatrics] }]);
    expect(currentPage()?.path).toBe(DISCUSSION);
  });

  test('the editor shows added departments last, sends them first, and stays after a refusal', async () => {
    await showPage(EDITOR);
    // "心内科" and "呼吸内科" are already chosen, so the last tap removes one while the first two add.
    await tapInTurn('儿科', '急诊科', '心内科');
    expect(chipsUnder('已选科室')).toEqual(['呼吸内科', '儿科', '急诊科']);
    expect(chipsUnder('其他科室')[0]).toBe('心内科');

    backend().troubles.set('refused');
    await tap('完成');
    // The shown order 呼吸内科, 儿科, 急诊科 goes out reversed.
    expect(sentTo('/case/store-circles')).toEqual([{ list: [emergency, paediatrics, respiratory] }]);
    expect(currentPage()?.path).toBe(EDITOR);
  });

  test('no department shows before the stored choice, which would move it under the finger', async () => {
    // Only the stored choice is held back, so an empty screen shows that the page waits for it
    // before drawing any chip.
    const release = backend().troubles.set('silent', { path: '/case/circles' });
    await showPage(EDITOR);
    expect(screen.queryByText('儿科')).toBeNull();
    await move(release);
    expect(chipsUnder('已选科室')).toEqual(['心内科', '呼吸内科']);
    expect(chipsUnder('其他科室')).toContain('儿科');
  });

  // A choice that never loaded looks like an empty one, and storing that would wipe what the
  // member had.
  test.each([
    ['refused', '/circle-list'],
    ['refused', '/case/circles'],
    ['silent', '/case/circles'],
  ] as const)('"完成" erases nothing when the server is %s at %s', async (trouble, path) => {
    backend().troubles.set(trouble, { path });
    await showPage(EDITOR);
    await tap('完成');
    expect(sentTo('/case/store-circles')).toEqual([]);
  });
});

describe('clinical questions and answers', () => {
  const ENTRY = '/pages/clinic/clinic-answer';

  test('only the first visit opens the chooser, and the tiles follow it', async () => {
    await showPage(ENTRY);
    await pass(600);
    // "心内科" is chosen from the start, so this tap removes it and the entry page is left without
    // tiles.
    await tapInTurn('心内科', '完成');
    await pass(600);
    expect(screen.getByText('哎呦，暂无内容哦～')).toBeOnTheScreen();

    await move(() => open('/pages/clinic/choose-desk'));
    await tap('儿科');
    // On this second visit the entry page itself must show, so that the tap below hits a tile and
    // not a chip.
    await move(() => open(ENTRY));
    await tap('儿科');
    expect(currentPage()).toMatchObject({
      path: '/pages/circle/question-answer',
      query: { id: '13', pageTitle: '临床问答' },
    });
  });

  test('a choice that the server takes in after "完成" still brings its tile', async () => {
    await showPage(ENTRY);
    await pass(600);
    // "完成" leaves the chooser while the request is still open, so the tile can only come from the
    // later answer.
    const release = backend().troubles.set('silent', { path: '/check-info/user-add' });
    await tapInTurn('儿科', '完成');
    await pass(600);
    expect(screen.queryByText('儿科')).toBeNull();
    await move(release);
    expect(screen.getByText('儿科')).toBeOnTheScreen();
  });

  test('each chip sends one request at a time, and moves only once it is accepted', async () => {
    await showPage('/pages/clinic/choose-desk');
    // Only the request for "普外科" is refused, and its chip therefore stays where it was.
    backend().troubles.set('refused', { once: true });
    await tap('普外科');
    const release = backend().troubles.set('silent');
    await tapInTurn('儿科', '儿科', '急诊科');
    expect(chipsUnder('已选科室')).toEqual(['心内科']);

    release();
    await pass();
    // One refused, one for "儿科" and one for "急诊科": the second tap on "儿科" came while the first was
    // still open and sent nothing.
    expect(sentTo('/check-info/user-add')).toHaveLength(3);
    expect(chipsUnder('已选科室')).toEqual(['急诊科', '儿科', '心内科']);
  });
});
