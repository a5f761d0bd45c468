/*
 * Holds what the taps on a post's card and its parts do. Most handlers pick a page from the post's
 * or topic's fields and open it, and sharing goes to the host instead.
 */
import { settings } from '@/base/settings';
import type { Post } from '@/models/Post';
import type { Topic } from '@/models/Topic';
import { host } from '@/platform/host';
import { open, openServerPage } from '@/platform/navigation';
import { EventStatistics } from '@/utils/EventStatistics';
import { openPost } from '@/utils/posts/openPost';
import { postShareOptions } from '@/utils/posts/postShareOptions';

import type { CardOptions } from './options';

/**
 * On the post's own page this returns before both the statistics and the navigation. The request
 * is not awaited, so a slow one does not hold up the page.
 */
export function onClickPost(post: Post, options: CardOptions) {
  if (options.inDetails) return;
  if (options.source) void EventStatistics.eventStore({ type: options.source, extra: { post_id: post.id } });
  openPost(post, options);
}

/** Straight to WeChat, as a mini-program card. */
export const onClickShare = (post: Post) => host.wechatShareMiniApp(postShareOptions(post));

/** The check types whose topics have the plain topic page, and the status in which those are closed. */
const BOARD_TYPES = ['3', '5'];
const CLOSED = '3';

/**
 * Outside the board types the check type doubles as the circle's id: type '2' opens the list with
 * `circleId` '2'.
 */
export function onClickTopic({ id: topicId, topicType, status, isQuestion }: Topic) {
  if (BOARD_TYPES.includes(topicType)) {
    if (status !== CLOSED) open('/pages/topic/index', { topicId });
  } else if (isQuestion) {
    open('/pages/circle/topic-detail-list', { topicId, circleId: topicType });
  } else {
    open('/pages/topic/detail', { topicId });
  }
}

export const onClickDaka = (post: Post) => openServerPage(post.dakaInfo.page);

export const onClickDebunk = () => open('/pages/station/debunk');

/**
 * Keyed by activity id. An id without an entry, such as 9, makes the tap do nothing.
 */
const activityPages: Record<string, string> = { 1: '/#/graduate/activity', 2: '/#/activity/6' };

export function onClickActivity(post: Post) {
  const page = activityPages[post.activity_id];
  if (page) open('/pages/advanced-web-view/index', { url: settings.siteHost + page });
}
