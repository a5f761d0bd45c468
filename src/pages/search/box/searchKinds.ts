/** What the global search looks for, as the `type` in the query of its pages. */
export const SEARCH_TYPE = { INDEX: '1', QUESTION: '2', SOURCE: '3' } as const;

export function placeholderOf(kind: string) {
  if (kind === SEARCH_TYPE.QUESTION) return '输入想问的问题';
  if (kind === SEARCH_TYPE.SOURCE) return '搜资料';
  return '搜动态/病例/人';
}
