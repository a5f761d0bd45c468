import { useState } from 'react';

import { Post } from '@/models/Post';
import { usePostEvents } from '@/models/postEvents';
import { appObject } from '@/platform/appObject';
import { useEvent } from '@/platform/events';
import { useAskAgain, useOpen, usePage, useShow } from '@/platform/navigation';
import { homePushQuery } from '@/utils/notifications/pushQueries';
import { homeCreateFinished } from '@/utils/posts/published';

import { createHomeFeeds } from './createHomeFeeds';
import { HomeTab } from './homeTabs';

const INSERT_AFTER_MS = 2000;

/** The home page's feeds, following its shows, the posts of the whole app and tapped pushes. */
export function useHomeFeeds(onTimedRefresh: () => void) {
  const page = usePage();
  const [feeds] = useState(createHomeFeeds);

  useShow(() => {
    if (feeds.refreshIfStale()) onTimedRefresh();
    if (appObject.tabIndex) void feeds.loadTabs();
  });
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
