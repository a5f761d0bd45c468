/*
 * Renders group rows from parsed JSON and checks the line of facts, the join label and what a
 * rerender with another group changes.
 */
import { screen } from '@testing-library/react-native';

import { GroupListItem } from '@/models/GroupListItem';
import { show } from '@testing/app';

import { GroupItem } from '.';

const aGroup = (json: object) =>
  GroupListItem.parseJson({ title: '心电图每日一读', answer_count: 5, user_count: 80, ...json });

// 29 and 30 stand on either side of the limit for counting documents. The row puts two spaces
// before the size, but the text matcher collapses runs of spaces, so one is expected here.
test.each([
  [{ datum_count: 29 }, '5个回答 80人加入'],
  [{ datum_count: 30 }, '5个回答 30资料'],
  [{ tags: [{ name: '心内' }, { name: '读图' }] }, '心内 读图 5个回答 80人加入'],
  [{ is_join: 1 }, '已加入'],
  [{ is_join: 2 }, '加入'],
])('a group with %j reads "%s"', async (json, text) => {
  await show(<GroupItem item={aGroup(json)} />);
  expect(screen.getByText(text)).toBeVisible();
});

test("a reused row shows its new group's tags, and the reason only when asked to", async () => {
  await show(<GroupItem item={aGroup({ tags: [{ name: '心内' }], recommend_reason: '每天一张图' })} />);
  expect(screen.queryByText(/每天一张图/)).toBeNull();

  screen.rerender(
    <GroupItem showReason item={aGroup({ tags: [{ name: '儿科' }], recommend_reason: '门诊实录' })} />,
  );
  expect(screen.getByText(/^儿科/)).toBeVisible();
  expect(screen.getByText(/门诊实录/)).toBeVisible();
});
