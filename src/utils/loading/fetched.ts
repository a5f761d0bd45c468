import { observed } from '@/platform/observed';
import { type ApiResponse, attempt, succeeded } from '@/services/response';

/** What one request brings. A refusal, a failure and a reading of nothing leave what was there. */
export function fetched<T>(
  initial: T,
  request: () => Promise<ApiResponse>,
  read: (response: ApiResponse) => T | undefined,
) {
  const value = observed(initial);
  async function load() {
    const response = await attempt(request());
    if (succeeded(response)) value.set(read(response) ?? value.get());
  }
  return { ...value, load };
}

export const fetchedList = <T>(
  request: () => Promise<ApiResponse>,
  read: (response: ApiResponse) => T[] | undefined,
) => fetched<readonly T[]>([], request, read);
