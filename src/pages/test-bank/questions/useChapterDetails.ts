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

/** `undefined` until they have come. An empty `chapter_id` sends nothing. */
export const useChapterDetails = (chapter_id: string) =>
  useLoaded(() => (chapter_id ? Api.testUnit_details({ chapter_id }) : undefined), readDetails).value;
