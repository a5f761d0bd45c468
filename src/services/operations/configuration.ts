import { get, type Id, post } from '../operation';

export const globalConfig = get('/api/1.0/config/global', {
  device: 'device',
  scene: ['scene', ''],
  is_spider: 'isSpider',
});
/** The newest version of the host app, for iOS and for each Android market. */
export const getClientVersion = get('/api/1.0/package/get-client-version');
/** The state of the installed version in its market (`check_version`). */
export const checkVersion = get('/api/1.0/package/check', { market: 'market', version: 'version' });
/** `type` 1 is the home feed, 3 the Q&A page; 2, 6 and 7 are the circle or station `id`. */
export const homeTabList = get('/api/1.0/config/tab', { type: ['type', ''], check_info_id: ['id', ''] });
/** The tiles of the home page, with its two unread marks. */
export const homeItemConfig = get('/api/1.0/config/home-items');
export const homeGuideItem = get('/api/1.0/config/item');
export const querySkillBannar = get('/api/1.0/config/practical-skills');
/** The banners of the skill-test bank. */
export const skillTest = get('/api/1.0/config/skill-test');
/** Whether to invite the member into the circle of their department. */
export const requestDeskCircleInvite = get('/api/1.0/circles/circle-invite');
/** A link that opens a page of the mini-program. */
export const miniAppScheme = post('/api/1.0/config/open-link', { path: 'path', query: 'query' });

export const saveJpushRegistrationId = post('/api/1.0/save/jpush-reg', { registration_id: 'registrationId' });
/** Records one event of the usage statistics. */
export const eventStore = post('/api/1.0/event/store', ({ type, extra }: { type: Id; extra?: object }) => ({
  type,
  extra,
}));
