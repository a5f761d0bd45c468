/*
 * Loads the top posts and the first page of the feed when the page opens, and shows them as cards
 * in one list. The two requests are independent: the top posts come first in the list, whichever
 * answer arrives first.
 */
import { useState } from 'react';

import { PostItem, postItemType } from '@/components/PostItem';
import type { Post } from '@/models/Post';
import { List } from '@/platform/List';
import { useOpen } from '@/platform/navigation';
import { Api } from '@/services/api';
import { postsOf } from '@/utils/posts/postFeed';

/** The cards of the recommend feed in one plain list, with nothing around them. */
export default function CardsPage() {
  const [top, setTop] = useState<Post[]>([]);
  const [posts, setPosts] = useState<Post[]>([]);
  useOpen(() => Api.getRecommendTopPostList().then(postsOf).then(setTop));
  useOpen(() => Api.homePostList({ rule: 0, page: 1 }).then(postsOf).then(setPosts));
  return (
    <List
      data={[...top, ...posts]}
      getItemType={postItemType}
      renderItem={({ item }) => <PostItem post={item} showFeedbackMenu inHomePage />}
    />
  );
}
