import { screen } from '@testing-library/react-native';

import { postCreated } from '@/models/postEvents';
import { pageAddress } from '@/platform/navigation';
import { SlidingHeader } from '@/ui/CollapsibleTabs/SlidingHeader';
import { circleIds } from '@preview/backend/seed/ids';
import { backend, showPage, signIn } from '@testing/app';
import { listedIds } from '@testing/lists';
import { aPost } from '@testing/records';
import { happen, pass } from '@testing/steps';
import { measureHeader } from '@testing/tabs';

test.each([
  ['the circle home', pageAddress('/pages/circle/index', { topicType: circleIds.ecg, tabId: 5 })],
  ["a circle's questions", pageAddress('/pages/circle/question-answer', { id: circleIds.ecg })],
  ['the older circle home', pageAddress('/pages/circle/old-index', { topicType: circleIds.ecg })],
  ['the station home', pageAddress('/pages/station/index', { topicType: circleIds.ecg })],
  ['the older station home', pageAddress('/pages/station/old-index', { topicType: circleIds.ecg })],
])('on %s an answer and what is published elsewhere move nothing', async (_, address) => {
  jest.useFakeTimers();
  await signIn();
  await showPage(address);
  await pass();
  if (screen.UNSAFE_queryByType(SlidingHeader)) await measureHeader();
  const tab = screen.getByRole('tab', { selected: true });
  const posts = listedIds();
  const asked = backend().requests.length;

  const elsewhere = { topicType: circleIds.nursing };
  for (const post of [
    elsewhere,
    { ...elsewhere, isQuestion: true },
    { topicType: circleIds.ecg, isAnswer: true },
  ])
    await happen(() => postCreated.tell(aPost(post)));
  expect(tab).toBeSelected();
  expect(listedIds()).toEqual(posts);
  expect(backend().requests).toHaveLength(asked);
});
