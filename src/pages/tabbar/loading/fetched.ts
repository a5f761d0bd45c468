import { observed } from '@/platform/observed';
import { type ApiResponse, attempt, succeeded } from '@/services/response';

/** An observed value that `load` fetches. It stays as it is after a refusal, a failure, or `undefined` from `read`. */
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
