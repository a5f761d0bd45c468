import { useEffect, useEffectEvent, useState } from 'react';

import { Post } from '@/models/Post';
import { inList, usePostEvents } from '@/models/postEvents';
import { ProfessionInfo } from '@/models/ProfessionInfo';
import { Api } from '@/services/api';
import { attempt, dataOf, succeeded } from '@/services/response';
import { postsOf } from '@/utils/posts/postFeed';

const CASES_ONLY = '7';

/** The author's identity and their other cases. Each new copy of the case asks again until the identity has come. */
export function useCaseAuthor(post: Post) {
  const [profession, setProfession] = useState<ProfessionInfo>();
  const [otherCases, setOtherCases] = useState<Post[]>([]);
  usePostEvents(Post, { deleted: inList<Post>(setOtherCases).deleted });

  const load = useEffectEvent(({ id, userId }: Post) => {
    if (profession || !userId) return;
    void attempt(Api.userProfession({ userId })).then((response) => {
      if (succeeded(response)) setProfession(ProfessionInfo.parseJson(dataOf(response)));
    });
    void attempt(Api.userPostList({ userId, page: 1, type: CASES_ONLY })).then((response) => {
      const cases = postsOf(response);
      if (succeeded(response)) setOtherCases(cases.filter((other) => other.id !== id));
    });
  });
  useEffect(() => load(post), [post]);

  return { profession, otherCases };
}
