/*
 * Lists the kinds of post a member can choose from when starting to write. Two small builders make
 * the rows, `entry` for those with an icon and `kind` for those tied to a circle, and the handler
 * picks a ready list by number.
 */
import type { Handlers } from '../frame/handlers';
import { circleIds } from '../seed/ids';
import { iconAddress } from '../storage/icons';
import { PostType } from '../world/posts';

/**
 * These three are written here as plain numbers, since the entries using them do not take their
 * type from `PostType`.
 */
const TODAYS_WORK = 18;
const CLINICAL_QUESTION = 19;
const STUDY_QUESTION = 20;
/** Asking for its configuration is refused. */
export const DISSOLVED_CIRCLE = 99;

const entry = (type: number, icon: string, title: string, string: string) => ({
  type,
  icon: iconAddress(icon),
  title,
  string,
});

/**
 * Rows may share a `type`, as the two with 20 do; `pid` and `title` tell them apart.
 */
const kind = (type: number, title: string, string: string[], circleId: number, pid: number) => ({
  type,
  title,
  string,
  check_type: circleId,
  pid,
});

/** By the `type` of `posts/tabs`. */
const LISTS: Record<number, object[]> = {
  1: [
    entry(PostType.case, 'clipboard-text', '写病例', '一份完整的病例，从主诉写到转归'),
    entry(PostType.experience, 'lightbulb', '写经验', '临床、考试、求职，走过的路都算数'),
    entry(TODAYS_WORK, 'hospital', '今日工作', '一张图或一段视频，记下这一班'),
  ],
  2: [
    entry(PostType.question, 'question', '提问题', '同行来回答'),
    entry(PostType.answer, 'note-pencil', '回答问题', '有人在等你的经验'),
  ],
  3: [
    kind(PostType.experience, '临床经验', ['诊疗思路', '操作技巧'], circleIds.cases, 1),
    kind(PostType.experience, '考研经验', ['复习计划', '复试面试'], circleIds.postgraduate, 2),
    kind(PostType.experience, '求职经验', ['简历', '医院选择'], DISSOLVED_CIRCLE, 3),
  ],
  4: [
    kind(CLINICAL_QUESTION, '临床问题', ['诊断', '用药'], circleIds.cases, 4),
    kind(STUDY_QUESTION, '考研问题', ['择校', '真题'], circleIds.postgraduate, 5),
    kind(STUDY_QUESTION, '执业考试问题', ['报名', '实践技能'], circleIds.licence, 6),
  ],
};

/**
 * An unknown type gets an empty list, not a refusal.
 */
export const hub: Handlers = {
  'GET /posts/tabs': ({ input }) => LISTS[input.number('type')] ?? [],
};
