import { act, fireEvent, screen } from '@testing-library/react-native';

import type { Post } from '@/models/Post';
import { postCreated } from '@/models/postEvents';
import { backend, settle, show, signIn } from '@testing/app';
import { requestsTo } from '@testing/backend';
import { aPost } from '@testing/records';

import { InviteAnswer } from '.';
import { Invitation } from './Invitation';
import { InviteAnswers } from './InviteAnswers';

const pagesAsked = () => requestsTo('/questions/invitation').map(({ query }) => query.page);

test('the title leads to more questions, the button to answering, and there is no passing over without a handler', async () => {
  const [moreQuestion, answer] = [jest.fn(), jest.fn()];
  const item = aPost({ title: '低钠先查什么？', answerCount: 26 });
  await show(<InviteAnswer item={item} moreQuestion={moreQuestion} answer={answer} />);

  fireEvent.press(screen.getByText('低钠先查什么？'));
  // One call without arguments for the title, so the press event is not passed on, and none yet
  // for the button.
  expect([moreQuestion.mock.calls, answer.mock.calls]).toEqual([[[]], []]);
  fireEvent.press(screen.getByText('我来答'));
  expect(answer).toHaveBeenCalledTimes(1);
  expect(screen.getByText('26回答')).toBeVisible();
  expect(screen.queryByText('忽略')).toBeNull();
});

test('a question that was answered gives way to the next, also from the next page', async () => {
  await signIn();
  await show(<Invitation />);
  // A set, so a question offered twice would leave fewer than seven.
  const offered = new Set<string>();
  for (let count = 0; count < 7; count++) {
    const { id, title } = screen.UNSAFE_getByType(InviteAnswer).props.item as Post;
    offered.add(title);
    // Announces an answer to the question on show, as if it had been written on another page.
    act(() => postCreated.tell(aPost({ id: `answer ${id}`, question: aPost({ id }) })));
    await settle();
  }
  expect(offered.size).toBe(7);
  // Seven questions take two pages, and neither is asked for twice.
  expect(pagesAsked()).toEqual(['1', '2']);
});

test('the deck asks for the next page when the third card from the end comes to the front', async () => {
  await signIn();
  await show(<InviteAnswers />);
  const passOver = async () => {
    fireEvent.press(screen.getByText('忽略'));
    await settle();
  };

  await passOver();
  // The first turn must not load yet; the second brings the third card from the end to the front
  // and does.
  expect(pagesAsked()).toEqual(['1']);
  await passOver();
  expect(pagesAsked()).toEqual(['1', '2']);
  // Passing over in the deck merely turns the cards and posts nothing to the backend.
  expect(backend().requests.filter(({ method }) => method === 'POST')).toEqual([]);
});

test('without questions there is no deck', async () => {
  await signIn();
  // Emptied before the render, so that the first page already comes back without questions.
  backend().world.posts.clear();
  await show(<InviteAnswers />);
  expect(screen.queryByText('回答问题')).toBeNull();
});
