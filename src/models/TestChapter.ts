import type { Fields } from '@/base/fields';

import { record } from './record';

const creatorOf = (from: Fields) => from.at('creator').at('profile').text('nickname');

const choiceText = (text: string) => (text === '全部' ? '全部随机' : text);

/** A chapter or directory of a question bank, or the settings of a smart or team test. */
export class TestChapter extends record((from) => {
  const directory = from.at('directory');
  const extra = from.at('extra').isMissing ? directory.at('extra') : from.at('extra');
  return {
    id: from.text('id'),
    name: from.text('name'),
    test_count: from.count('test_count'),
    /** Questions that the member has answered. */
    answer_count: from.count('answer_count'),
    /** Sub-chapters. */
    chapterCount: from.count('sons_count'),
    creatorName: creatorOf(from) || creatorOf(directory),
    /** The day on which the test was made. */
    time: directory.at('extra').text('created_at').replace(/ .*/, ''),
    yearText: extra.text('year_text'),
    systemText: choiceText(extra.text('system_text')),
    chapterText: choiceText(extra.text('chapter_text')),
  };
}) {
  static parseJson = (json: unknown) => new TestChapter(json);
}
