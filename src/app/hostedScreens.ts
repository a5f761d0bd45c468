import type { HostedScreenName } from '@/platform/host';
import type { HostedRow } from '@/platform/navigation/HostedRoot';

/** The screens that the host can show above the app, by the names that it knows them by. */
export const hostedScreens: Record<HostedScreenName, HostedRow> = {
  NotificationModal: { kind: 'prompt', load: () => import('@/components/NotificationModal') },
  LoginHint: { kind: 'prompt', path: '/pages/login/hint' },
  LoginIndex: { kind: 'page', path: '/pages/login/index' },
  LoginWeappUser: { kind: 'page', path: '/pages/login/weapp-user' },
  LoginInputPhone: { kind: 'page', path: '/pages/login/input-phone' },
  LoginAgreement: { kind: 'page', path: '/pages/login/agreement' },
  LoginPrivate: { kind: 'page', path: '/pages/login/private' },
  LoginInputSms: { kind: 'page', path: '/pages/login/input-sms' },
  LoginUserSetting: { kind: 'page', path: '/pages/login/user-setting' },
  TestGameSelectTheme: { kind: 'page', path: '/pages/test-game/selectTheme' },
  TestGameIndex: { kind: 'page', path: '/pages/test-game/index' },
  TestGameRank: { kind: 'page', path: '/pages/test-game/rank' },
  TestGameAnswer: { kind: 'page', path: '/pages/test-game/answer' },
  TestGameResult: { kind: 'page', path: '/pages/test-game/result' },
  CardGuide: { kind: 'prompt', load: () => import('@/components/CardGuide') },
  SelectModel: { kind: 'prompt', load: () => import('@/components/SelectModel') },
  StudyModel: { kind: 'prompt', load: () => import('@/components/StudyModel') },
  MoreShareButsModel: { kind: 'prompt', load: () => import('@/components/MoreShareButsModel') },
  RecommendCircleModel: { kind: 'prompt', load: () => import('@/components/RecommendCircleModel') },
  AlbumSettingsModal: { kind: 'prompt', load: () => import('@/components/AlbumSettingsModal') },
  AlbumSelect: { kind: 'prompt', load: () => import('@/components/AlbumSelect') },
  NewRNVersionModal: { kind: 'prompt', load: () => import('@/components/NewRNVersionModal') },
};
