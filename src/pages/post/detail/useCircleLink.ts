import { useEffect, useState } from 'react';

import type { Fields } from '@/base/fields';
import { CircleInfo } from '@/models/CircleInfo';
import type { CircleLinkInfo } from '@/models/CircleLinkInfo';
import { NewestMembers } from '@/models/NewestMembers';
import type { Post } from '@/models/Post';
import { Api } from '@/services/api';
import { type ApiResponse, fieldsOf, hearResponse } from '@/services/response';

const unknownCircle = new CircleInfo();

const hearRecord = (request: Promise<ApiResponse>, keep: (from: Fields) => void) =>
  hearResponse(request, (response) => {
    const from = fieldsOf(response);
    if (!from.isMissing) keep(from);
  });

/**
 * The way to a post's group, once the responses that it `waitsFor` are there; what is missing till then is empty.
 * Given the post's `topicType` it loads once; given the post, with every new copy.
 */
export function useCircleLink(
  source: number | Post | undefined,
  waitsFor: 'both' | 'members' | 'nothing' = 'both',
): CircleLinkInfo | undefined {
  const [circle, setCircle] = useState<CircleInfo>();
  const [user, setUser] = useState<NewestMembers>();

  useEffect(() => {
    if (source === undefined) return undefined;
    const asked = { check_type: typeof source === 'number' ? source : source.topicType };
    const dropCircle = hearRecord(Api.requestTestRelatedConfig(asked), (from) =>
      setCircle(CircleInfo.parseJson(from.json)),
    );
    const dropMembers = hearRecord(Api.getNewlyJoinRankingList(asked), (from) =>
      setUser(NewestMembers.parseJson(from.json)),
    );
    return () => {
      dropCircle();
      dropMembers();
    };
  }, [source]);

  const isReady = { both: circle && user, members: user, nothing: true }[waitsFor];
  const { logo, title, page } = circle ?? unknownCircle;
  return isReady ? { logo, title, page, user } : undefined;
}
