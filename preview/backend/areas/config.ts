import { accept, withoutToken, type Answers } from '../frame/answers';
import { defineSwitch } from '../frame/switches';
import { flag } from '../records/user';

const isUnderReview = defineSwitch('checkVersion', '应用市场审核中');
const followsOfficialAccount = defineSwitch('followsOfficialAccount', '已关注公众号');

export const config: Answers = {
  'GET /package/check': withoutToken(({ world }) => ({ check_version: flag(isUnderReview(world)) })),
  'GET /user/follow-account': ({ world }) => flag(followsOfficialAccount(world)),

  'GET /im/sig': ({ me }) => ({ sig: `chat-signature-${me.id}` }),
  'POST /im/import': accept,

  'POST /save/jpush-reg': accept,
  'POST /event/store': accept,
};
