/*
 * Builds the action sheets with which administrators promote, pin, push, remove or delete a post.
 * Rows are declared as data through `row`, `command` and `deletion`, and `adminRows` groups them
 * by sheet. `openAdminSheet` keeps the rows whose `shown` admits the post, labels them for it and
 * runs the chosen one. A switch row takes both its label and its direction from the post's current
 * flag, and announces the changed post after the server has accepted.
 */
import { Post } from '@/models/Post';
import { actionSheet, confirm, toastSuccess, withLoadingWhenSlow } from '@/platform/dialogs';
import { Api } from '@/services/api';
import { type ApiResponse, attempt, succeeded } from '@/services/response';

import { followChanges } from './followChanges';
import { confirmDeletePost } from './postActions';

interface AdminRow {
  label: (post: Post) => string;
  /** Always, unless given. */
  shown?: (post: Post) => boolean;
  destructive?: boolean;
  run: (post: Post) => Promise<unknown>;
}

/**
 * The names of the `Post` members whose type is boolean. The other members map to `never` and so
 * drop out of the union.
 */
type Flag = { [Field in keyof Post]: Post[Field] extends boolean ? Field : never }[keyof Post];
type Operation = (given: { postId: string }) => Promise<ApiResponse>;
/**
 * Indexed by the current state of the flag. A label names what a tap will do, so the second one
 * speaks of cancelling.
 */
type OffAndOn<T> = readonly [whileOff: T, whileOn: T];

interface Switch {
  flag: Flag;
  labels: OffAndOn<string>;
  /** Returns `undefined` for a post that cannot be switched. */
  send: (post: Post, on: boolean) => Promise<ApiResponse> | undefined;
  shown?: (post: Post) => boolean;
}

/**
 * `on` is the state wanted after the tap, already flipped by `row`, so it selects the operation
 * directly.
 */
const byId =
  (turnOn: Operation, turnOff: Operation): Switch['send'] =>
  ({ id }, on) =>
    (on ? turnOn : turnOff)({ postId: id });

/** A row labelled by its first switch. All are sent at once, and each is announced when the server has accepted it. */
function row(...switches: [Switch, ...Switch[]]): AdminRow {
  // The label and the condition come from the first switch alone. Those of further switches in the
  // same row have no effect.
  const [{ flag, labels, shown }] = switches;
  return {
    shown,
    label: (post) => labels[post[flag] ? 1 : 0],
    async run(post) {
      // Listening starts before the requests go out. When a row has two switches, the later answer
      // is then applied to the copy that already carries the earlier change, instead of undoing
      // it.
      const { newest, stop } = followChanges(post);
      const flips = switches.map(async (one) => {
        const on = !post[one.flag];
        const request = one.send(post, on);
        // A post that cannot be switched has no request, and a failed request is not announced, so
        // in both cases the flag stays as it was.
        if (request && succeeded(await attempt(request)))
          Post.NotifyPostChanged(newest().with({ [one.flag]: on }));
      });
      // The listener is removed even when one of the flips throws.
      await Promise.all(flips).finally(stop);
    },
  };
}

interface Command {
  /** Asked first, since no row takes the command back. */
  question: string;
  operation: Operation;
  done: string;
  shown?: AdminRow['shown'];
}

const command = (label: string, { question, operation, done, shown }: Command): AdminRow => ({
  shown,
  label: () => label,
  async run(post) {
    if (!(await confirm({ title: '提示', content: question, destructive: true }))) return;
    if (succeeded(await attempt(operation({ postId: post.id })))) toastSuccess(done);
  },
});

const deletion = (label: string, byGroup = false): AdminRow => ({
  label: () => label,
  destructive: true,
  run: (post) => confirmDeletePost(post, { byGroup }),
});

/**
 * With `shown` undefined the filter in `openAdminSheet` falls back to `true`. This is a copy, so
 * the original row keeps its condition on the other sheets.
 */
const always = (shownSometimes: AdminRow): AdminRow => ({ ...shownSometimes, shown: undefined });

/**
 * All pins share two endpoints, and `type` tells them apart. Flag and type must therefore match:
 * here '0' goes with `isTop`, '1' with `isTopicTop` and '4' with `isDakaTop`.
 */
const pin = (flag: Flag, type: string, labels: OffAndOn<string>): Switch => ({
  flag,
  labels,
  send: ({ id }, on) => (on ? Api.setPostTopping : Api.cancelPostTopping)({ postId: id, type }),
});

const isQuestion = (post: Post) => post.isQuestion;
const firstTopicId = (post: Post) => post.topicList[0]?.id;

const push = command('APP全站推送', {
  question: '确定要将该内容推送给所有用户吗？',
  operation: Api.pushGlobal,
  done: '推送成功',
});

const removal = (list: string, operation: Operation) =>
  command(`${list}中移除`, {
    question: `确定要将该问题从${list}中移除吗？`,
    operation,
    done: '移除成功',
    shown: isQuestion,
  });

const removeQaq = removal('跪求帮忙列表', Api.removeQaq);
const removeHot = removal('人气列表', Api.removeHot);
const deletePost = deletion('删除该帖');

const recommendToHome: Switch = {
  flag: 'isRecommend',
  labels: ['推荐至首页', '取消首页推荐'],
  send: byId(Api.recommendPost, Api.cancelRecommendPost),
};

const homeRows = [row(recommendToHome), row(pin('isTop', '0', ['置顶至首页', '取消首页置顶']))];

const feature: Switch = {
  flag: 'isGoodDaka',
  labels: ['推荐至精选', '取消精选'],
  send: byId(Api.recommendGoodDaka, Api.cancelRecommendGoodDaka),
};

const recommendToTopic = row({
  flag: 'isRecommendTopic',
  labels: ['推荐至话题', '取消推荐至话题'],
  send(post, on) {
    const topicId = firstTopicId(post);
    // The row can be offered without a topic, for an illness case or through `always` on the topic
    // sheet. A tap then sends nothing.
    if (!topicId) return undefined;
    return (on ? Api.recommendPostToTopic : Api.cancelRecommendPostToTopic)({ postId: post.id, topicId });
  },
  shown: (post) => post.isIllnessCase || !!firstTopicId(post),
});

const recommendAnswer: Switch = {
  flag: 'isRecommendQuestion',
  labels: ['推荐至问题热门', '取消问题热门'],
  send: byId(Api.recommendPostToQuestion, Api.cancelRecommendPostToQuestion),
  shown: (post) => post.isAnswer,
};

const promotionRows = [
  ...homeRows,
  row(feature),
  row(recommendAnswer),
  row({
    flag: 'isRecommendInvitedToAnswer',
    labels: ['推荐到邀请回答', '取消推荐到邀请回答'],
    send: byId(Api.recommendPostToInviteAnswer, Api.cancelRecommendPostToInviteAnswer),
    shown: isQuestion,
  }),
  row({
    flag: 'isRecommendIllness_medicine',
    labels: ['推荐用药帖子', '取消用药帖子推荐'],
    send: byId(Api.illnessRecommendPost_medicine, Api.cancelIllnessRecommend_medicine),
    // This condition and that of the next row exclude each other, so an illness post is offered
    // exactly one of the two.
    shown: (post) => post.isIllness && post.isIllnessType_medicine,
  }),
  row({
    flag: 'isRecommendIllness',
    labels: ['推荐疾病帖子', '取消疾病帖子推荐'],
    send: byId(Api.illnessRecommendPost, Api.cancelIllnessRecommend),
    shown: (post) => post.isIllness && !post.isIllnessType_medicine,
  }),
  recommendToTopic,
];

const toGroupLabels = ['推荐到小组', '取消推荐至小组'] as const;

const recommendToCircle: Switch = {
  flag: 'isRecommendCircle',
  labels: toGroupLabels,
  send: byId(Api.recommendPostToCircle, Api.cancelRecommendPostToCircle),
  shown: (post) => post.isCircle,
};

const recommendToDaka: Switch = {
  flag: 'isRecommendDaka',
  labels: toGroupLabels,
  send: byId(Api.recommendPostToDaka, Api.cancelRecommendPostToDaka),
  // The exact opposite of `recommendToCircle`. The two share their labels, so a sheet with both
  // shows what looks like one row.
  shown: (post) => !post.isCircle,
};

const caseRows = [
  ...homeRows,
  row(recommendToCircle),
  row(recommendToDaka),
  row({
    flag: 'isCircleTop',
    labels: ['置顶至小组', '取消小组置顶'],
    send: byId(Api.toppingPostToCircle, Api.cancelToppingPostToCircle),
  }),
  row(feature),
];

const topicPinLabels = ['置顶至话题', '取消话题置顶'] as const;

const groupPinLabels = ['小组置顶', '取消小组置顶'] as const;

/** Of each of the last two threes, one is shown. */
const compactRows = [
  row({ ...recommendToHome, labels: ['推荐至首页', '取消推荐'] }),
  row(pin('isTop', '0', ['首页置顶', '取消首页置顶'])),
  row(pin('isTopicTop', '1', groupPinLabels), pin('isDakaTop', '4', groupPinLabels)),

  row({
    flag: 'isGoodQuestion',
    labels: ['推荐到好问题', '取消推荐好问题'],
    send: byId(Api.recommendGoodQuestion, Api.cancelRecommendGoodQuestion),
    shown: isQuestion,
  }),
  row({ ...recommendAnswer, labels: ['推荐到问题热门', '取消问题热门'] }),
  row({
    ...feature,
    labels: ['推荐到精选打卡', '取消精选打卡'],
    shown: (post) => !post.isQuestion && !post.isAnswer,
  }),

  row({ ...recommendToCircle, labels: ['推荐到小组热门', '取消小组热门'] }),
  row({
    flag: 'isRecommendDebunk',
    labels: ['推荐到大料', '取消大料'],
    send: byId(Api.debunkPostToDaliao, Api.debunkGetDaliaoUpdate),
    // For a post with `isCircle` false and `isDebunk` true, the row above and the row below both
    // drop out and this one remains. When `isCircle` is true, `isDebunk` no longer matters.
    shown: (post) => !post.isCircle && post.isDebunk,
  }),
  row({
    ...recommendToDaka,
    labels: ['小组推荐', '取消小组推荐'],
    shown: (post) => !post.isCircle && !post.isDebunk,
  }),
];

/** The administrators' sheets, each with its rows in order. */
const adminRows = {
  /** A card in a list, and the post's own page. */
  post: [push, removeQaq, removeHot, ...promotionRows, deletePost],
  /** A question's own page. */
  question: [push, always(removeQaq), always(removeHot), ...promotionRows, deletePost],
  /** A card in a topic's list. */
  topic: [
    always(recommendToTopic),
    row(pin('isTopicTop', '1', topicPinLabels), pin('isDakaTop', '4', topicPinLabels)),
    row(feature),
    deletePost,
  ],
  /** The page of a case in the first form, and in the newer one. */
  case: caseRows,
  newCase: [...caseRows, deletePost],
  /** For the administrator of the group whose list shows the card. */
  group: [
    row({
      flag: 'isGoodDaka',
      labels: ['推荐到精选', '取消推荐到精选'],
      // These operations take `topicType` besides the id, which `byId` would not pass on.
      send: ({ id, topicType }, on) =>
        (on ? Api.groupGoodPostToDaka : Api.groupCancelGoodPostToDaka)({ postId: id, topicType }),
    }),
    deletion('删除', true),
  ],
  /** The compact row of a question on the older circle and station homes. */
  compact: compactRows,
  empty: [],
} satisfies Record<string, AdminRow[]>;

/**
 * `satisfies` checks the rows without widening the keys, so this is the union of the sheet names,
 * and a new sheet joins it by itself.
 */
export type AdminSheet = keyof typeof adminRows;

export async function openAdminSheet(sheet: AdminSheet, post: Post) {
  const rows: AdminRow[] = adminRows[sheet];
  const offered = rows.filter(({ shown }) => shown?.(post) ?? true);
  // Each entry is a copy of its row with the label already worked out, so the chosen one still
  // carries its `run`. If nothing is chosen, nothing is sent.
  const chosen = await actionSheet(offered.map((one) => ({ ...one, label: one.label(post) })));
  if (chosen) await withLoadingWhenSlow(chosen.run(post));
}
