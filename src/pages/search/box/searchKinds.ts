/*
 * Picks a search box's placeholder by kind, with one shared fallback.
 */
import { SearchKind } from '@/models/SearchKind';

const PLACEHOLDERS: Record<number, string> = {
  [SearchKind.questions]: '输入想问的问题',
  [SearchKind.documents]: '搜资料',
};

export const placeholderOf = (kind: number) => PLACEHOLDERS[kind] ?? '搜动态/病例/人';
