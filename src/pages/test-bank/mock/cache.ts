import type { Id } from '@/base/fields';
import type { MockTestEntry } from '@/models/MockTestUnit';
import { store } from '@/store';
import { testBankActions } from '@/store/testBank';

// The list of a bank's mock exams costs a request for each, so the store keeps it and the other pages keep it true.

export const cachedExams = (bankId: Id) => store.getState().testBank.mockTestList[bankId];

export function cacheExams(bankId: Id, entries: readonly MockTestEntry[]) {
  store.dispatch(
    testBankActions.setMockTestList({ ...store.getState().testBank.mockTestList, [bankId]: entries }),
  );
}

export function markExam(
  bankId: Id,
  examId: string,
  progressOf: (entry: MockTestEntry) => Partial<MockTestEntry>,
) {
  const marked = cachedExams(bankId)?.map((entry) =>
    entry.id === examId ? { ...entry, ...progressOf(entry) } : entry,
  );
  if (marked) cacheExams(bankId, marked);
}
