/*
 * Loads an older circle home's hot topics and picks the list for its tab: paged topics for the
 * third, posts for the others. The tabs' `listKey` drives the loading and is withheld until there
 * is a station record. A new question in this circle moves the tabs to the new questions, while
 * other new posts of the circle may join the post list.
 */
import { useEffect, useEffectEvent } from 'react';

import { usePagedListLoader } from '@/components/PagedList';
import { Post } from '@/models/Post';
import { usePostEvents } from '@/models/postEvents';
import { Topic } from '@/models/Topic';
import { Api } from '@/services/api';
import { rowsAs } from '@/services/response';
import { useLoaded } from '@/utils/loading/useLoaded';

import type { Circle } from '../home/useCircle';
import { isNewIn } from '../lists/isNewIn';
import { useTabPosts } from '../lists/useTabPosts';
import { askForQuestions, LIST_TYPES, type OlderTabs, Tab } from './tabs';

const HOT_TOPICS = 3;

const readTopics = rowsAs(Topic.parseJson);

/** A response without topics leaves the former ones. */
function readHotTopics(data: unknown) {
  const topics = readTopics(data);
  return topics.length > 0 ? topics.slice(0, HOT_TOPICS) : undefined;
}

/** The older circle home's hot topics and the list of its current tab. Both wait for the station record. */
export function useCircleLists({ topicType, id, config, station }: Circle, tabs: OlderTabs) {
  const { tab, pill } = tabs;
  const showsTopics = tab === Tab.third;
  const listKey = station && tabs.listKey;
  const asked = { circleId: config.creatorId, check_type: topicType };
  // Topic requests carry the circle's `id` as `check_type`, where post requests carry `topicType`.
  const topicsAsked = { ...asked, check_type: id };

  const posts = useTabPosts(
    showsTopics ? undefined : listKey,
    (page) =>
      tab === Tab.questions
        ? askForQuestions(pill, { ...asked, page })
        : Api.circlePostList({ ...asked, type: LIST_TYPES[tab], page }),
    (created) => !created.isQuestion && isNewIn(topicType, created),
  );
  usePostEvents(Post, {
    created: (post) => post.isQuestion && isNewIn(topicType, post) && tabs.showNewQuestions(),
  });

  const topics = usePagedListLoader({
    requestMethod: Api.circleTopicList,
    requestData: topicsAsked,
    handleData: readTopics,
    isHandleRefresh: false,
    endless: true,
  });
  const hotTopics = useLoaded(
    () => station && Api.circleTopicList({ ...topicsAsked, page: 1 }),
    readHotTopics,
  );

  // An effect event sees the latest `showsTopics` and loaders without being a dependency, so
  // loading follows a change of key and not each render.
  const loadTopics = useEffectEvent(() => {
    void hotTopics.reload();
    if (showsTopics) topics.getData('refresh');
  });
  useEffect(() => {
    if (listKey) loadTopics();
  }, [listKey]);

  return { hotTopics: hotTopics.value, list: showsTopics ? topics : posts };
}
