import { fields } from '@/base/fields';
import { TestChapter } from '@/models/TestChapter';
import { Api } from '@/services/api';
import { useLoaded } from '@/utils/loading/useLoaded';

export type ChapterDetails = ReturnType<typeof readDetails>;

function readDetails(json: unknown) {
  const from = fields(json);
  return {
    directory: TestChapter.parseJson(from.raw('directory')),
    chapter: TestChapter.parseJson(from.raw('chapter')),
    test_count: from.count('test_count'),
    /** Questions not answered yet. */
    leftover: from.count('leftover'),
  };
}

/**
 * As they were at the opening of the page, which counts its own answers off `leftover`; `undefined` until they have come.
 * An empty `chapter_id` sends nothing.
 */
export function useChapterDetails(chapter_id: string) {
  const request = () => (chapter_id ? Api.testUnit_details({ chapter_id }) : undefined);
  return useLoaded(request, readDetails, { followsChanges: false }).value;
}
