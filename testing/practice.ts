import { screen } from '@testing-library/react-native';

import { currentPage, pageAddress, asAddress } from '@/platform/navigation';
import { VE } from '@/platform/storage';
import { findChapter } from '@preview/backend/world/tests';

import { backend, signIn } from './app';
import { pass, tap } from './steps';

/** For a test file of the test bank: fake timers, the certified account, and no swipe tips. */
export function setUpPractice() {
  beforeEach(async () => {
    jest.useFakeTimers();
    await signIn();
    await Promise.all(['answerTip', 'analyzeTip'].map((key) => VE.setStorage(key, '1')));
  });
  afterEach(() => jest.useRealTimers());
}

export const questionIdsOf = (chapterId: number) => findChapter(backend().world.tests, chapterId).questionIds;

export const addressInFront = () => pageAddress(asAddress(currentPage().path), currentPage().query);

export const optionOf = (letter: string) => screen.getByLabelText(new RegExp(`^${letter} `));

/** Taps these options of the question in view, and waits until the pager has come to rest. */
export async function choose(...letters: string[]) {
  for (const letter of letters) await tap(optionOf(letter));
  await pass(400);
}

/** The marked options of the solved question in view: "A✓", "B✗". */
export const solvedMarks = () =>
  screen.queryAllByLabelText(/，(正确答案|选错了)$/).map(({ props }) => {
    const label: string = props['aria-label'];
    return `${label[0]}${label.endsWith('选错了') ? '✗' : '✓'}`;
  });
