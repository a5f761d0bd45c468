import type { Post, PostFlag } from '../../world/posts';

type Written = 'id' | 'type' | 'title' | 'content' | 'media' | 'topicIds' | 'circleId' | 'checkInDays';

/** A post as the seed's texts give it. One without an id is numbered when the world is made. */
export type Draft = Partial<Pick<Post, Written | 'questionId' | 'extend' | 'more'>> & {
  by: number;
  hoursAgo: number;
  likes: number;
  flags?: PostFlag[];
};
