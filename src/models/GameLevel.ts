import { record } from './record';
import { User } from './User';

/** One level of a quiz theme. With a `url` it is the card of an activity, which leads to `page`. */
export class GameLevel extends record((from) => {
  const status = from.raw('game_status');
  const info = from.at('game_info');
  return {
    id: from.text('id'),
    name: from.text('name'),
    pid: from.id('pid'),
    sort: from.count('sort', 1),
    type: from.id('type'),
    /** The leading players, best first. */
    top_users: from.list('top_users', User.parseJson),
    /** A level with a ranking by day has 0, or 1 once it has been played today. Any other has `false`. */
    game_status: status === 0 || status === 1 ? status : (false as const),
    page: from.text('page'),
    url: from.text('url'),
    /** Ready texts: "第一关", "10题". */
    game_info: {
      game_index: info.text('game_index'),
      test_count: info.text('test_count'),
      limit_time: info.text('limit_time'),
      integral: info.text('integral'),
    },
    isGameover: from.flag('isGameover'),
  };
}) {
  static parseJson = (json: unknown) => new GameLevel(json);
}
