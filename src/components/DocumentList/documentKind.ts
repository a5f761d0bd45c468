import type { FileKind } from '@/images/FileIcon';
import type { Datum } from '@/models/Datum';

/** The icon of a listed document. Unlike `fileKindIcon`, it also reads the title and tests for Word last. */
export function documentKindOf({ ext, title }: Pick<Datum, 'ext' | 'title'>): FileKind {
  const mentions = (words: RegExp) => words.test(ext) || words.test(title);
  if (ext.includes('powerpoint') || mentions(/ppt/)) return 'slides';
  if (mentions(/excel|xls|csv|sheet/)) return 'sheet';
  return mentions(/word|doc/) ? 'word' : 'pdf';
}
