import { refuse, type Handlers } from '../frame/handlers';
import { defineStateById } from '../frame/state';
import { profileRecord, userRecordOf } from '../records/user';
import { INVITE_CODE } from '../seed/ids';
import { avatars } from '../seed/media';
import { colleagueIds } from '../seed/members';
import { qrAddress } from '../world/media';
import { aMember, findMember, type Member } from '../world/members';

/** The name holds what an address would misread. */
const inviter = aMember({ id: 100, nickname: '心电&影像 100%', avatar: avatars.whale });

/** By inviter. Kept, so that a follow does not change who was invited. */
const invitedBy = defineStateById((world, id) => someColleagues(findMember(world, id)));

/** One colleague who is followed already and two who are not, the last with a very long name. */
function someColleagues({ follows }: Member) {
  const followed = colleagueIds.filter((id) => follows.has(id));
  const others = colleagueIds.filter((id) => !follows.has(id));
  return [...followed.slice(0, 1), ...others.slice(-2)];
}

export const invitations: Handlers = {
  'GET /user/get-code-info': ({ input }) =>
    input.text('code') === INVITE_CODE
      ? { id: inviter.id, profile: profileRecord(inviter) }
      : refuse('邀请码不存在'),

  'GET /user/invite-code': (call) => {
    const ids = invitedBy(call.world, call.me.id);
    return {
      code: INVITE_CODE,
      open_url: '/site/invitation',
      list: ids.map((id) => userRecordOf(call, id)),
    };
  },

  'GET /invite-code/share-img-config': () => ({
    code_url: qrAddress('vesko://jump-page?path=%2Fpages%2Finvite-code%2Findex'),
  }),
};
