/*
 * Tests the history page together with the form that it opens for editing. Most tests go through
 * `edit`, change fields by typing or by `turnWheels`, and then compare the requests that reached
 * the preview backend. After a save or a deletion they let 1500 ms pass, by which time the history
 * page is back in view.
 */
import { fireEvent, screen } from '@testing-library/react-native';

import { currentPage } from '@/platform/navigation';
import { store } from '@/store';
import { backend, showPage, signIn } from '@testing/app';
import { pass, sentTo, tap, type } from '@testing/steps';

const HISTORY = '/pages/profession/detail';

beforeEach(async () => {
  // Months count from 0, so this is June 2026. The date is fixed because the years on the wheels
  // depend on it.
  jest.useFakeTimers({ now: new Date(2026, 5, 1) });
  await signIn();
});

/**
 * The work section is drawn first, so its button is the first match. The education button is the
 * second only while the member has a single work entry.
 */
async function edit(kind: 'work' | 'education') {
  await showPage(HISTORY);
  const button = screen.getAllByText('编辑')[kind === 'work' ? 0 : 1];
  if (button) fireEvent.press(button);
  await pass(400);
}

/** Opens a sheet of wheels, turns each down by so many rows and confirms. */
async function turnWheels(opener: string, ...turns: number[]) {
  await tap(opener);
  await pass(400);
  // Wheels are matched to `turns` by their order on the screen. One without a number is not
  // turned, so a call with just the opener confirms the sheet as it stands.
  for (const [place, wheel] of screen.getAllByRole('slider').entries()) {
    for (let turn = 0; turn < (turns[place] ?? 0); turn++)
      fireEvent(wheel, 'accessibilityAction', { nativeEvent: { actionName: 'increment' } });
  }
  await tap('确定');
  await pass(400);
}

test("another member's history can be read but not edited", async () => {
  await showPage(`${HISTORY}?userId=2`);
  for (const line of ['云川医科大学附属医院', '呼吸内科主治医师', '2013年9月~2016年6月，临床医学，硕士'])
    expect(screen.getByText(line)).toBeVisible();
  expect(screen.queryByText('编辑')).toBeNull();
});

test('a work entry is saved once under another profession, without its hidden item', async () => {
  await edit('work');
  const { experienceId } = currentPage().query;
  await turnWheels('职业', 4);
  await tap('保存');
  // The other profession's form has a unit name that is still empty, so this first save is stopped
  // and sends nothing.
  expect(screen.getByText('请补全信息')).toBeVisible();

  await type('请输入单位名称', '青禾疾控中心');
  // 99 turns are more than there are years, so the wheel stops at its last row, 1970.
  await turnWheels('2016年7月', 99, 11);
  // The end date has 至今 as its first row, followed by 2026 and 2025, so two turns give 2025. The
  // month is not turned and stays at January.
  await turnWheels('至今', 2);
  await tap('保存');
  await tap('保存');
  expect(sentTo('/experience')).toEqual([
    {
      experience_id: experienceId,
      type: '1',
      role_type: '6',
      company_name: '青禾疾控中心',
      hospital_job: '主治医师',
      description: '负责病区的日常工作，带教规培学员。',
      start_time: '1970年12月',
      end_time: '2025年1月',
    },
  ]);
  await pass(1500);
  expect(currentPage().path).toBe(HISTORY);
  expect(screen.getByText('青禾疾控中心')).toBeVisible();
  expect(store.getState().profession.inputData).toEqual({});
});

test('the late form of an earlier choice does not replace that of the later one', async () => {
  await edit('work');
  // Holds back the first form until `release` is called. `once` lets the second through, so the
  // two answers arrive in reverse order.
  const release = backend().troubles.set('silent', { path: '/experience/form', once: true });
  await turnWheels('职业', 4);
  await turnWheels('职业', 1);
  release();
  await pass();
  expect(screen.getByText('护士')).toBeVisible();
  expect(screen.getByText('所在医院')).toBeVisible();
  expect(screen.queryByText('单位名称')).toBeNull();
});

test.each(['refused', 'html'] as const)('an education entry survives a save that is %s', async (trouble) => {
  await edit('education');
  await type('经历描述', '');
  await tap('保存');
  expect(sentTo('/experience')).toEqual([]);

  // With no path given, the trouble strikes the next request whatever it is. Typing and turning
  // wheels send none, so that is the save.
  backend().troubles.set(trouble, { once: true });
  await type('经历描述', '心电生理方向');
  // Confirmed without a turn, the sheet gives its first row, 至今, as the request below shows.
  await turnWheels('2016年6月');
  await tap('保存');
  expect(screen.getByText(/系统繁忙|网络异常/)).toBeVisible();
  await tap('保存');
  expect(sentTo('/experience')[1]).toMatchObject({ type: '2', role_type: '4', end_time: '至今' });
  await pass(1500);
  expect(screen.getByText('心电生理方向')).toBeVisible();
  expect(store.getState().profession.inputEndDate).toBe('至今');
});

test('an entry is deleted only after the question', async () => {
  await edit('work');
  // The check at the top of the second round is the one that proves that cancelling sent nothing.
  for (const answer of ['取消', '确定']) {
    expect(sentTo('/experience/delete')).toEqual([]);
    await tap('删除这段经历');
    await tap(answer);
    await pass(400);
  }
  expect(screen.getByText('删除成功')).toBeVisible();
  await pass(1500);
  expect(screen.getByText('工作经历')).toBeVisible();
  expect(screen.queryByText('临江市第一人民医院')).toBeNull();
});

test('a new work entry needs a profession and offers no deletion', async () => {
  await showPage('/pages/profession/add-work');
  await tap('保存');
  expect(screen.getByText('请选择职业')).toBeVisible();
  expect(screen.queryByText('删除这段经历')).toBeNull();
  expect(sentTo('/experience')).toEqual([]);
});
