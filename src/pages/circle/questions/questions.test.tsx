import { screen } from '@testing-library/react-native';

import { postCreated, postDeleted } from '@/models/postEvents';
import { currentPage, open, pageAddress } from '@/platform/navigation';
import { store } from '@/store';
import { BUSY_MESSAGE } from '@preview/backend/frame/troubles';
import { circleIds, topicIds } from '@preview/backend/seed/ids';
import { backend, SHOWN_PATH, show, showPage, signIn } from '@testing/app';
import { listedIds, pullDown, reachEnd } from '@testing/lists';
import { aPost } from '@testing/records';
import { happen, pass, sentTo, tap, tapAndWait } from '@testing/steps';
import { measureHeader } from '@testing/tabs';

beforeEach(async () => {
  jest.useFakeTimers();
  await signIn();
});

describe("a circle's questions", () => {
  async function showQuestions(id?: number) {
    await showPage(pageAddress('/pages/circle/question-answer', { id }));
    await pass();
    await measureHeader();
  }

  const firstPagesOf = (type: string) =>
    sentTo('/circle/tab-post').filter((sent) => sent.type === type && sent.page === '1');

  async function leaveTabAndReturn() {
    await tap('最新回答');
    await tap('精选问题');
  }

  test('a refused tab loads at its next visit; one read to its end only at a pull-down', async () => {
    backend().troubles.set('refused', { path: '/circle/tab-post', once: true });
    await showQuestions(circleIds.ecg);
    await leaveTabAndReturn();
    expect(firstPagesOf('1')).toHaveLength(2);

    // So short a list has reached its end by itself.
    await leaveTabAndReturn();
    expect(firstPagesOf('1')).toHaveLength(2);
    await pullDown();
    expect(firstPagesOf('1')).toHaveLength(3);
    expect(firstPagesOf('2')).toHaveLength(2);
  });

  test('a new question stands in the last tab, also when that does not load', async () => {
    await showQuestions(circleIds.ecg);
    backend().troubles.set('refused');
    const post = aPost({ topicType: circleIds.ecg, isQuestion: true });
    await happen(() => postCreated.tell(post));
    expect(screen.getByRole('tab', { name: '最新问题' })).toBeSelected();
    expect(listedIds()).toEqual([post.id]);
  });

  test.each([
    [undefined, { id: '1', pid: '5' }],
    [circleIds.ecg, { id: '21', pid: '4' }],
  ])('asking in the circle %s', async (id, query) => {
    await showQuestions(id);
    await tap('提个问题');
    expect(currentPage().query).toEqual({ from: '1', pageType: '2', type: '2', ...query });
  });

  test('an uncertified member is led to the certification, and back here', async () => {
    await signIn('uncertified');
    await showQuestions();
    await tap('提个问题');
    expect(screen.getByText('创建名片')).toBeOnTheScreen();
    expect(store.getState().profession.actionType).toBe('4');
  });
});

describe('a question topic', () => {
  const PAGE = '/pages/circle/topic-detail-list';

  async function openTopic(topicId: number = topicIds.askTheTeacher) {
    await show(<></>);
    await happen(() => open(PAGE, { topicId }));
    await pass(500);
    await measureHeader();
  }

  test('loads its three lists at once, and drops a deleted post', async () => {
    await openTopic();
    const firstPages = sentTo('/topic/topic-post-list').filter(({ page }) => page === '1');
    expect(firstPages.map(({ rule }) => rule)).toEqual(['1', '3', '2']);
    await reachEnd();
    const [first = '', ...others] = listedIds();
    await happen(() => postDeleted.tell(aPost({ id: first })));
    expect(listedIds()).toEqual(others);
  });

  test('a refused follow is taken back', async () => {
    await openTopic();
    const release = backend().troubles.set('refused');
    await tap('+ 关注');
    expect(screen.getByText(BUSY_MESSAGE)).toBeVisible();
    release();
    await tap('+ 关注');
    await tap('返回');
    expect(currentPage().path).toBe(SHOWN_PATH);
  });

  test.each([
    ['关注专题', 1],
    ['取消', 0],
  ])('leaving offers to follow: %s', async (choice, follows) => {
    await openTopic();
    await tapAndWait('返回');
    expect(currentPage().path).toBe(PAGE);
    await tapAndWait(choice);
    expect(sentTo('/topic/follow')).toHaveLength(follows);
    expect(currentPage().path).toBe(SHOWN_PATH);
  });

  test('without a topic, back just leaves', async () => {
    await openTopic(999);
    await tap('返回');
    expect(currentPage().path).toBe(SHOWN_PATH);
  });
});
