import { fields, fromJsonText } from '@/base/fields';

const PASS_MARK = 60;

export type Outcome = ReturnType<typeof readOutcome>;

/** A scored play, from the JSON text in the result page's query. Every figure is a ready text. */
export function readOutcome(checkResult: string) {
  const from = fields(fromJsonText(checkResult));
  const rate = from.text('correct_rate') || '0%';
  return {
    /** 0 is failed; 1 to 3 each have a medal. */
    grade: from.count('titleType'),
    score: from.number('score_num') === 0 ? '' : from.text('score_num'),
    title: from.text('game_test_text') || '呼吸系统第一关',
    time: from.text('time_string') || '0s',
    correctCount: from.text('correct_count') || '0',
    rate,
    earnsPoints: Number.parseFloat(rate) >= PASS_MARK,
    points: from.text('user_game_integral') || '0',
    playerCount: from.text('user_count') || '0',
    place: from.text('user_rank') || '0',
    themeType: from.text('type'),
    topicType: from.text('topicType'),
    levelId: from.at('directory').id('id'),
    playId: from.id('game_test_id'),
    timeId: from.id('time_id'),
    isGeneralPractice: from.flag('is_general_practice'),
  };
}
