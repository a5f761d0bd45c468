import { Post } from './Post';
import { record } from './record';

/** The analysis of one exam question. */
export class TestAnalyze extends record((from) => ({
  /** The right letters: "A,C". */
  result: Array.isArray(from.raw('test_corrects'))
    ? from.texts('test_corrects').join(',')
    : from.text('test_correct'),
  /** What the textbook says. */
  bookResult: from.at('extend').text('teaching_material'),
  chapterResult: from.list('text_keys', Post.parseJson),
  videoResult: from.list('video_keys', Post.parseJson),
})) {
  static parseJson = (json: unknown) => new TestAnalyze(json);
}
