import { isRecord } from '@/base/fields';
import { CircleInfo } from '@/models/CircleInfo';
import type { CircleLinkInfo } from '@/models/CircleLinkInfo';
import { NewestMembers } from '@/models/NewestMembers';
import type { Post } from '@/models/Post';
import { Api } from '@/services/api';
import { useLoaded } from '@/utils/loading/useLoaded';

const unknownCircle = new CircleInfo();

const ifRecord =
  <T>(read: (json: unknown) => T) =>
  (data: unknown) =>
    isRecord(data) ? read(data) : undefined;

/**
 * The way to a post's group, once the responses that it `waitsFor` are there; what is missing till then is empty.
 * Given the post's `topicType` it loads once; given the post, with every new copy. A post without a group asks for none.
 */
export function useCircleLink(
  source: number | Post,
  waitsFor: 'both' | 'members' | 'nothing' = 'both',
): CircleLinkInfo | undefined {
  const check_type = typeof source === 'number' ? source : source.topicType;
  const asked = check_type !== 0 && { check_type };
  const options = { version: source };
  const { value: circle } = useLoaded(
    () => (asked ? Api.requestTestRelatedConfig(asked) : undefined),
    ifRecord(CircleInfo.parseJson),
    options,
  );
  const { value: user } = useLoaded(
    () => (asked ? Api.getNewlyJoinRankingList(asked) : undefined),
    ifRecord(NewestMembers.parseJson),
    options,
  );

  const isReady = { both: circle && user, members: user, nothing: true }[waitsFor];
  const { logo, title, page } = circle ?? unknownCircle;
  return isReady ? { logo, title, page, user } : undefined;
}
