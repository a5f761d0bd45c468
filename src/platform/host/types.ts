import type { StyleProp, ViewStyle } from 'react-native';

/** The roots that the layer registers with the host beside the app's own. */
export type HostedScreenName =
  | 'NotificationModal'
  | 'LoginHint'
  | 'LoginIndex'
  | 'LoginWeappUser'
  | 'LoginInputPhone'
  | 'LoginAgreement'
  | 'LoginPrivate'
  | 'LoginInputSms'
  | 'LoginUserSetting'
  | 'TestGameSelectTheme'
  | 'TestGameIndex'
  | 'TestGameRank'
  | 'TestGameAnswer'
  | 'TestGameResult'
  | 'CardGuide'
  | 'SelectModel'
  | 'StudyModel'
  | 'MoreShareButsModel'
  | 'RecommendCircleModel'
  | 'AlbumSettingsModal'
  | 'AlbumSelect'
  | 'NewRNVersionModal';

/** They travel through the host: no callbacks, a list as JSON text under a name ending in `Str`, a flag as "1". */
export type HostedScreenProps = Readonly<Record<string, string | number | object | undefined>>;

export type TransferDataEvent = 'data' | 'close' | 'navigateTo' | 'switchTab' | 'onClickPoster';

/** A hosted screen's reply to its opener. */
export interface TransferDataPayload {
  moduleName: HostedScreenName;
  event: TransferDataEvent;
  /** A page path for "navigateTo" and "switchTab", empty beside "data". */
  page?: string;
  data?: unknown;
}

export interface ShareOptions {
  /** "1" shares a web page; with anything else a WeChat friend gets a mini-program card. */
  type?: string;
  title?: string;
  description?: string;
  webpageUrl?: string;
  thumbImageUrl?: string;
  /** The mini-program's page, with its query. */
  path?: string;
  /** 0 for a friend, 1 for WeChat moments or Qzone. */
  scene?: number;
}

export interface Album {
  albumId: string;
  albumName: string;
}

/** Where a picture lies on the screen, in window coordinates. */
export interface ImagePosition {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** The last login, which the host keeps for a quick one. */
export interface PermanentRecord {
  token: string;
  avatar: string;
  nickName: string;
}

export interface ChatReply {
  /** 200 is success, also when the host sent it as text. */
  code: number;
  data?: unknown;
  message?: string;
  /** Beside a list of conversations: the page to ask for next, and whether there is none. */
  nextSeq?: number | string;
  isFinishi?: boolean;
}

export interface OutgoingMessage {
  userId: string;
  receiverId: string;
  msgType: 'text' | 'image';
  /** The text, or the picture's local path. */
  content: string;
  showName?: string;
  extId?: string;
  data: { msgType: 'text' | 'image'; content?: string; showName?: string };
}

export interface TransferProgress {
  /** The path of the file being sent, or the address of the one being fetched. */
  url: string;
  /** From 0 to 1. */
  value: number;
}

export interface LiveViewProps {
  /** The stream's address. */
  url: string;
  style: StyleProp<ViewStyle>;
}

export interface AlbumImageProps {
  imageId: string;
  style?: StyleProp<ViewStyle>;
}
