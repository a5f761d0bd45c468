import { useState } from 'react';

import { Post } from '@/models/Post';
import { usePostEvents } from '@/models/postEvents';
import { appObject } from '@/platform/appObject';
import { useEvent } from '@/platform/events';
import { useShowOrReturn } from '@/platform/foreground';
import { useAskAgain, useOpen, usePage, useShow } from '@/platform/navigation';
import { homePushQuery } from '@/utils/notifications/pushQueries';
import { homeCreateFinished } from '@/utils/posts/published';

import type { TopDown } from '../homeSections/createTopDown';
import { createHomeFeeds } from './createHomeFeeds';
import { HomeTab } from './homeTabs';

const INSERT_AFTER_MS = 2000;

/** The home page's feeds, following its shows, the posts of the whole app and tapped pushes. */
export function useHomeFeeds(inPlace: TopDown, onTimedRefresh: () => void) {
  const page = usePage();
  const [feeds] = useState(() => createHomeFeeds(inPlace));

  useShowOrReturn(() => {
    if (feeds.refreshIfStale()) onTimedRefresh();
  });
  useShow(() => appObject.tabIndex && feeds.loadTabs());
  useOpen(feeds.loadTabs);
  useAskAgain(feeds.askForMissing);
  useEvent(homeCreateFinished, feeds.select);
  useEvent(homePushQuery, feeds.followPush);

  usePostEvents(Post, {
    changed: feeds.replace,
    deleted: feeds.drop,
    created(post) {
      if (post.isQuestion || post.illnessCaseExtend || post.isExperience) feeds.select(HomeTab.follow);
      page.later(INSERT_AFTER_MS, () => {
        feeds.insert(post);
        endPublishing();
      });
    },
  });

  return feeds;
}

function endPublishing() {
  appObject.tabIndex = '';
}
