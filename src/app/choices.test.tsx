/*
 * Checks that a picked option stays marked when its data is refreshed. A case picks the option,
 * covers the page with another, announces a change and comes back.
 */
import { screen } from '@testing-library/react-native';

import { open } from '@/platform/navigation';
import { noteChange } from '@/services/changes';
import { showPage, signIn } from '@testing/app';
import { goBack, move, tap } from '@testing/steps';

beforeEach(async () => {
  await signIn();
  jest.useFakeTimers();
});
afterEach(() => jest.useRealTimers());

test.each([
  ['/pages/profession/index', '药师', 'radio'],
  ['/pages/create/home-create-qtype', '用药咨询', 'button'],
  ['/pages/case-discussion/choose-firstdesk', '急诊科', 'button'],
  ['/pages/group/edit', '技能训练', 'button'],
] as const)('%s still marks the choice after its list was asked for anew', async (address, name, role) => {
  const marked = role === 'radio' ? { checked: true } : { selected: true };
  const marks = () => screen.queryAllByRole(role, { name, ...marked }).length;
  await showPage(address);
  await tap(name);
  const before = marks();
  await move(() => open('/pages/official/index'));
  noteChange();
  await goBack();
  // `before > 0` fails the case if the tap marked nothing; otherwise 0 before and 0 after would
  // pass as equal.
  expect([before > 0, marks()]).toEqual([true, before]);
});
