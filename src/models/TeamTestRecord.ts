import { record } from './record';

/** One team test that the member took part in. */
export class TeamTestRecord extends record((from) => {
  const test = from.at('tag');
  return {
    id: from.id('id'),
    /** The member's place in its ranking. */
    sort: from.text('sort'),
    /** In percent. */
    correctRate: from.text('correct_rate'),
    /** The chapter that holds its questions. */
    chapterId: from.id('tag_id'),
    testCount: from.text('test_count'),
    correctCount: from.text('correct_count'),
    creatorName: test.at('creator').at('profile').text('nickname'),
    title: test.text('name'),
    /** The subject or system that it was drawn from. */
    itemName: test.at('extra').text('system_text'),
    /** The day alone. */
    time: from.text('created_at').replace(/ .*/, ''),
  };
}) {
  static parseJson = (json: unknown) => new TeamTestRecord(json);
}
