/*
 * Renders the card and checks how many faces stand beside the member count, and which page the
 * button opens. Each case spreads `group` and adds only what it varies.
 */
import { fireEvent, screen } from '@testing-library/react-native';

import { User } from '@/models/User';
import { currentPage } from '@/platform/navigation';
import { settle, show } from '@testing/app';

import { CircleCard } from '.';

const group = { logo: { url: '' }, title: '夜班小组', page: '/pages/circle/index?topicType=22' };

/**
 * The list is shorter than `user_count`, so the expected 57 cannot come from counting the list.
 */
const members = (count: number) => ({
  user_list: Array.from({ length: count }, (_, id) => User.parseJson({ id })),
  user_count: 57,
});

// Two members stay below the card's threshold of three, so their faces need the flag; five pass it
// without the flag, and three are drawn.
test.each([
  [2, false, 0],
  [2, true, 2],
  [5, false, 3],
])('%i newest members, few faces %s: %i faces beside the count', async (count, showsFewFaces, faces) => {
  await show(<CircleCard circleObj={{ ...group, user: members(count) }} showsFewFaces={showsFewFaces} />);
  expect(screen.queryAllByTestId('member-face')).toHaveLength(faces);
  expect(screen.getByText('57人加入')).toBeVisible();
});

test.each([
  [group.page, '/pages/circle/index'],
  ['https://example.com/#/group', '/pages/advanced-web-view/index'],
])('without members it still leads to %s', async (page, path) => {
  await show(<CircleCard circleObj={{ ...group, page }} />);
  expect(screen.queryByText(/人加入/)).toBeNull();
  fireEvent.press(screen.getByText('进入小组'));
  await settle();
  expect(currentPage()?.path).toBe(path);
});
