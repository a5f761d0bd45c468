/*
 * Runs a quiz game whose levels are grouped into themes, with rankings of the players. Starting a
 * level stores a play under a new id. The client sends that id with the answers to be scored, and
 * once more to save the points; both calls refuse a play that is not the caller's own. Rankings
 * are worked out at each request from invented points for the colleagues and the saved plays of
 * members, so no totals are stored.
 */
import { accounts } from '../../accounts';
import { type Call, type Handlers, refuse, WithMore } from '../frame/handlers';
import { isRecord } from '../frame/input';
import { pageOf } from '../frame/paging';
import { defineState } from '../frame/state';
import { questionRecord, rateOf } from '../records/tests';
import { userRecord, userRecordOf } from '../records/user';
import { pictures } from '../seed/media';
import { colleagueAt, colleagueIds } from '../seed/members';
import { ACTIVITY_THEME, type Level, LEVELS, THEMES } from '../seed/quiz';
import {
  activityCard,
  activityLabel,
  activityPoster,
  themePicture,
  titlePicture,
} from '../seed/quizPictures';
import { findMember } from '../world/members';
import { countRight, findQuestion, giveAnswer, Mode } from '../world/tests';
import { DAY, dayText } from '../world/time';

const POINTS_A_QUESTION = 20;
const PASS_MARK = 60;
/** A ranking's `cate`. Over a longer span the colleagues have gathered more. */
const Span = { day: 1, week: 2, total: 3, yesterday: 4 };
/**
 * How many plays a colleague's points stand for in each span; `ranking` multiplies by it.
 */
const PLAYS_IN_SPAN = { [Span.day]: 1, [Span.week]: 4, [Span.total]: 11, [Span.yesterday]: 1 };

/**
 * `points` is missing until the answers are scored, and `isSaved` until the client asks for the
 * points to be kept. A ranking needs both.
 */
type Play = { memberId: number; level: Level; startedAt: number; points?: number; isSaved?: boolean };

/** By the id of the start. */
const playsOf = defineState(() => new Map<number, Play>());

const levelAskedFor = ({ input }: Call) =>
  LEVELS.find(({ id }) => id === input.number('directory_id')) ?? refuse('关卡不存在');

const levelsOf = (themeType: number) => LEVELS.filter(({ theme }) => theme.type === themeType);

function ownPlay({ input, me, world }: Call, key: string) {
  const play = playsOf(world).get(input.number(key));
  // An unknown id and another member's play get the same refusal.
  return play?.memberId === me.id ? play : refuse('请先开始闯关');
}

/** Members and their points in these levels, the best first. Only saved points count. */
function ranking({ world }: Call, levels: Level[], span = Span.total) {
  const points = new Map<number, number>();
  const add = (memberId: number, more: number) => points.set(memberId, (points.get(memberId) ?? 0) + more);
  for (const { id, players } of levels) {
    // Gives 60 to 99 points a play, the same at each request. For member 3 in level 1 over the
    // total span: 3 × 11 + 1 is 34, so 94 a play, and 1034 for 11 plays. A span missing from the
    // table counts as one play.
    for (const memberId of colleagueIds.slice(0, players))
      add(memberId, (60 + ((memberId * (5 + 2 * span) + id) % 40)) * (PLAYS_IN_SPAN[span] ?? 1));
  }
  for (const play of playsOf(world).values()) {
    // The start time is not looked at: a saved play counts for the day, the week and the total
    // alike, and only yesterday's ranking leaves it out. Levels are compared as objects, so a play
    // has to hold the very one from `LEVELS`.
    if (play.isSaved && span !== Span.yesterday && levels.includes(play.level))
      add(play.memberId, play.points ?? 0);
  }
  // The sort is stable, so members with equal totals keep the order in which they were added,
  // colleagues ahead of those known only from plays.
  return [...points]
    .map(([memberId, total]) => ({ memberId, total }))
    .toSorted((one, other) => other.total - one.total);
}

/**
 * A level asked for by id comes before the theme named by `type`.
 */
const rankingAskedFor = (call: Call) =>
  ranking(
    call,
    call.input.has('directory_id') ? [levelAskedFor(call)] : levelsOf(call.input.number('type')),
    call.input.number('cate'),
  );

const playerRecord = (call: Call, { memberId, total }: { memberId: number; total: number }) => ({
  ...userRecordOf(call, memberId),
  integral_total: total,
});

function levelRecord(call: Call, level: Level) {
  const { id, name, label, daily, questionIds } = level;
  // A play that was started but never scored does not count, while one scored with 0 points does.
  const hasPlayed = [...playsOf(call.world).values()].some(
    (play) => play.memberId === call.me.id && play.level === level && play.points !== undefined,
  );
  // A level without `daily` passes that empty value on as its status. Otherwise the status is 1
  // once the level is done or played, and 0 before.
  return {
    id,
    name,
    game_status: daily && Number(daily === 'done' || hasPlayed),
    top_users: ranking(call, [level])
      .slice(0, 3)
      .map((player) => playerRecord(call, player)),
    game_info: {
      game_index: label,
      test_count: `${questionIds.length}题`,
      limit_time: '60秒',
      integral: `${questionIds.length * POINTS_A_QUESTION}积分`,
    },
  };
}

function score(call: Call) {
  const { input, me, world } = call;
  const play = ownPlay(call, 'game_time_id');
  const { level } = play;
  const sitting = { memberId: me.id, chapterId: level.id, mode: Mode.continuous };
  // Entries that are not records are dropped before scoring. Each of the others goes through
  // `giveAnswer` under the level's id, in place of a chapter's.
  const answers = input
    .list('user_options')
    .filter(isRecord)
    .map((one) =>
      giveAnswer(world.tests, sitting, {
        questionId: Number(one.test_id),
        letters: [String(one.user_option)],
      }),
    );
  const rate = rateOf(answers);
  // Three right answers make 60 points. They are kept on the play, but `ranking` ignores them
  // until the play is saved.
  play.points = countRight(answers) * POINTS_A_QUESTION;

  const players = ranking(call, [level]);
  const others = players.filter(({ memberId }) => memberId !== me.id);
  const saved = players.find(({ memberId }) => memberId === me.id)?.total ?? 0;
  // With 100 points saved before and 80 from this play, the standing is 180 if the rate reaches
  // the pass mark and 100 if not. The rank below counts only those strictly ahead: against 300,
  // 180 and 90, a player with 180 comes second.
  const points = saved + (rate >= PASS_MARK ? play.points : 0);
  const seconds = Math.ceil((Date.now() - play.startedAt) / 1000);
  // `titleType` counts the marks reached: a rate of 59 gives 0, 60 gives 1, 85 gives 2 and 100
  // gives 3. `game_test_id` repeats the id of the start, because saving the points looks the play
  // up under that name.
  return {
    titleType: [PASS_MARK, 80, 100].filter((mark) => rate >= mark).length,
    score_num: play.points,
    game_test_text: level.name + level.label,
    time_string: `${Math.floor(seconds / 60)}分${seconds % 60}秒`,
    correct_count: countRight(answers),
    correct_rate: `${rate}%`,
    user_game_integral: points,
    user_count: others.length + 1,
    user_rank: others.filter(({ total }) => total > points).length + 1,
    type: level.theme.type,
    topicType: level.theme.topicType,
    directory: { id: level.id, name: level.name },
    game_test_id: input.number('game_time_id'),
    time_id: input.number('game_time_id'),
  };
}

/**
 * Positions go in pairs that share a day and a type, with ranks 1 and 2. Position 5 is three days
 * ago, rank 2, of the type 执业.
 */
const awardRecord = (position: number) => ({
  date: dayText(Date.now() - (1 + Math.floor(position / 2)) * DAY).slice(5),
  rank: 1 + (position % 2),
  type: position % 4 < 2 ? '执业' : '助理',
});

export const quiz: Handlers = {
  'GET /game-test/game': (call) => {
    const themes = THEMES.map((theme) => {
      // A theme without players has no leader, and its user and points are then undefined.
      const [leader] = ranking(call, levelsOf(theme.type));
      return {
        type: theme.type,
        topicType: theme.topicType,
        image: themePicture(call.world, theme),
        url: theme === ACTIVITY_THEME ? activityLabel(call.world) : '',
        user: leader && playerRecord(call, leader),
        integral: leader?.total,
      };
    });
    return new WithMore(themes, { top_image: titlePicture(call.world, 'all', '闯关答题') });
  },

  'GET /game-test/game-list': (call) => {
    const theme = THEMES.find(({ type }) => type === call.input.number('type')) ?? refuse('主题不存在');
    const activity = {
      id: 0,
      name: '闯关送抱枕',
      url: activityCard(call.world),
      page: '/pages/test-game/rim',
    };
    // The activity goes last, as an entry with a page of its own in place of a game.
    return new WithMore([...levelsOf(theme.type).map((level) => levelRecord(call, level)), activity], {
      top_image: titlePicture(call.world, String(theme.type), theme.name),
    });
  },

  'POST /game-test/store-game-time': (call) => {
    const level = levelAskedFor(call);
    const id = call.world.nextId();
    playsOf(call.world).set(id, { memberId: call.me.id, level, startedAt: Date.now() });
    return { id, directory_id: level.id };
  },

  'GET /game-test/game-test-list': (call) =>
    levelAskedFor(call).questionIds.map((id) => questionRecord(call, findQuestion(call.world.tests, id))),

  'POST /game-test/store-game-result': score,

  'POST /game-test/store-game-integral': (call) => {
    ownPlay(call, 'game_test_id').isSaved = true;
  },

  'GET /game-test/share-image': () => ({ url: pictures.banner.url }),

  'GET /game-test/user-rank': (call) =>
    pageOf(rankingAskedFor(call), call.input, (player) => playerRecord(call, player)),

  'GET /game-test/self-rank': (call) => {
    const players = rankingAskedFor(call);
    const position = players.findIndex(({ memberId }) => memberId === call.me.id);
    // A member who is not ranked has the position -1, where the list holds nothing, so the points
    // fall back to 0.
    return {
      user_rank: position < 0 ? '未上榜' : position + 1,
      user_integral: players[position]?.total ?? 0,
      user_data: userRecord(call, call.me),
    };
  },

  'GET /rim/detail': ({ world }) => ({
    bg_imgs: activityPoster(world),
    test_page: '/pages/test-game/index?themeType=1&topicType=1',
    awarded_page: '/pages/test-game/winner?themeType=1',
  }),

  // Only the certified account has won something.
  'GET /rim/user-award-detail': (call) => {
    // Position 5 is the award that the list below gives to this same account under the id 6, so
    // the two have to change together.
    const awards = call.me.id === accounts.certified.id ? [awardRecord(5)] : [];
    return { user_detail: userRecord(call, call.me), award_count: 2 - awards.length, award_list: awards };
  },

  'GET /rim/award-list': (call) =>
    pageOf(colleagueIds, call.input, (id) => ({
      ...awardRecord(id - 1),
      user: userRecord(call, findMember(call.world, id === 6 ? accounts.certified.id : colleagueAt(id * 7))),
    })),
};
