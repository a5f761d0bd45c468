import type { Input } from './input';

/** The page of a list that the call's `page` asks for, counted from 1, with its items turned into records. */
export function pageOf<T, R>(list: readonly T[], input: Input, toRecord: (item: T) => R, perPage = 10) {
  const page = Math.max(1, input.number('page'));
  return {
    data: list.slice((page - 1) * perPage, page * perPage).map((item) => toRecord(item)),
    current_page: page,
    last_page: Math.max(1, Math.ceil(list.length / perPage)),
    per_page: perPage,
    total: list.length,
  };
}
