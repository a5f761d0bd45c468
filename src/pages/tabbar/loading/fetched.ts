import { observed } from '@/platform/observed';
import { type Answer, attempt, succeeded } from '@/services/answer';

/** What one request brings. A refusal, a failure and a reading of nothing leave what was there. */
export function fetched<T>(
  initial: T,
  request: () => Promise<Answer>,
  read: (answer: Answer) => T | undefined,
) {
  const value = observed(initial);
  async function load() {
    const answer = await attempt(request());
    if (succeeded(answer)) value.set(read(answer) ?? value.get());
  }
  return { ...value, load };
}

export const fetchedList = <T>(request: () => Promise<Answer>, read: (answer: Answer) => T[] | undefined) =>
  fetched<readonly T[]>([], request, read);
