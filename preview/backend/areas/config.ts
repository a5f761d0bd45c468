/*
 * Answers the app's start-up and platform requests: global settings, client versions, QR codes,
 * the chat signature and a few calls that are merely accepted. Most replies are fixed data; three
 * switches, read from the world on each request, decide the review flag, the offered version and
 * whether the official account counts as followed.
 */
import { accept, withoutToken, type Handlers } from '../frame/handlers';
import { defineSwitch } from '../frame/switches';
import { flag } from '../records/user';
import { circleIds, topicIds } from '../seed/ids';
import { pictures } from '../seed/media';
import { qrAddress } from '../world/media';

const isUnderReview = defineSwitch('checkVersion', '应用市场审核中');
const hasNewerClient = defineSwitch('newerClient', '应用市场有新版本');
const followsOfficialAccount = defineSwitch('followsOfficialAccount', '已关注公众号');

/** The version that the host's stand-in says is installed, and a later one. */
const INSTALLED_VERSION = '2.0.168';
/**
 * Reported in place of the installed version while the newerClient switch is on.
 */
const NEWER_VERSION = '9.0.0';

/**
 * Each number becomes one `a_market_` key in the version reply.
 */
const ANDROID_CHANNELS = [0, 1, 2, 3, 4, 5, 6, 7, 8, 9];

export const config: Handlers = {
  'GET /config/global': () => ({
    official_account_qr: qrAddress('Vesko 公众号'),
    datum_upload_max_price: 9,
    note_recruitment: [
      { url: pictures.banner.url, page: `/pages/topic/detail?topicId=${topicIds.firstYear}` },
    ],
    second_banners: [circleIds.licence, circleIds.postgraduate].map((id) => ({
      url: pictures.banner.url,
      page: `/pages/circle/index?topicType=${id}`,
    })),
  }),

  'GET /package/check': withoutToken(({ world }) => ({ check_version: flag(isUnderReview(world)) })),

  'GET /package/get-client-version': ({ world }) => {
    const version = hasNewerClient(world) ? NEWER_VERSION : INSTALLED_VERSION;
    // Builds pairs such as ['a_market_3', '2.0.168'], which fromEntries turns into fields beside
    // ios_version. All channels carry the same version.
    const markets = ANDROID_CHANNELS.map((channel) => [`a_market_${channel}`, version]);
    return { ios_version: version, ...Object.fromEntries(markets) };
  },

  'GET /user/follow-account': ({ world }) => flag(followsOfficialAccount(world)),

  'POST /common/generate-qr': ({ input }) => ({ url: qrAddress(input.text('info')) }),

  'GET /im/sig': ({ me }) => ({ sig: `chat-signature-${me.id}` }),
  'POST /im/import': accept,

  'POST /save/jpush-reg': accept,
  'POST /event/store': accept,
};
