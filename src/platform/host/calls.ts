import { noteFrontChange } from '../doubleTap/rule';
import { defineEvent } from '../events';
import { endHandOvers, mayHandOver } from '../handOver';
import { phone } from '../phone';
import { networkEngine, veskoRN } from './nativeModule';
import { asAlbums, asChatReply, asNumber, asRecord, asText, asTexts, decoded } from './replies';
import type {
  HostedScreenName,
  HostedScreenProps,
  ImagePosition,
  OutgoingMessage,
  PermanentRecord,
  ShareOptions,
  TransferDataPayload,
} from './types';

const { ask, tell } = veskoRN;

/** For a call that brings another app or a native screen to the front. Repeated at once, it does nothing. */
function bring(name: string, ...args: unknown[]) {
  if (mayHandOver(name)) tell(name, ...args);
}

/** `bring` for a caller that wants to hear of a failure. A repeated call is none: the first one's answer counts. */
async function bringOrFail(name: string, ...args: unknown[]) {
  if (!mayHandOver(name)) return;
  await ask(name, ...args).catch((error) => {
    endHandOvers();
    throw error;
  });
}

/** The calls that some host builds lack. Calling one that is missing does nothing. */
type OptionalCall =
  | 'startLogPage'
  | 'stopLogPage'
  | 'updateRN'
  | 'previewImages'
  | 'qqShareWebpage'
  | 'qqShareImage';

/** Statuses of the photo permission (on Android: of storage). Any other means that access is given. */
export const photoAccess = { denied: 2, limited: 4 } as const;

/** The host has not taken a hosted screen away. */
export const closeModalFailed = defineEvent('closeModalFailed');

/** The calls of `VeskoRN`. Those that return nothing never fail; the others can reject. */
export const host = {
  offers: (call: OptionalCall) => veskoRN.offers(call),

  getClientVersion: () => ask('getClientVersion').then(asText),
  /** The store that the app came from, as the text of a number. */
  getClientChannel: () => ask('getClientChannel').then(asText),
  /** 0 when the phone's own market can be opened by its scheme. */
  phoneBrand: () => ask('phoneBrand').then(asNumber),
  /** Answered by `EventNewRNVersionReady` or `EventNoNewRNVersion`. */
  updateRN: (record: { isForceUpdate: '0' | '1' }) => tell('updateRN', record),
  /** Runs the layer anew from its entry: whatever must be stored has to be written before. */
  relaunch: () => tell('relaunch'),
  exitApplication: () => tell('exitApplication'),
  openAppSettings: () => bring('openAppSettings'),
  startLogPage: (record: { pageName: string }) => tell('startLogPage', record),
  stopLogPage: (record: { pageName: string }) => tell('stopLogPage', record),

  /** Exactly 0 when notifications are off. */
  getPushPermission: () => ask('getPushPermission').then(asNumber),
  /** For iOS. */
  setAppBadge: (count: number) => tell('setAppBadge', count),
  /** For Android. */
  initJpush: () => tell('initJpush'),
  /** For Android. */
  requestReadPhoneState: () => tell('requestReadPhoneState'),

  /** The host shows "LoginHint". */
  openAgreement: () => tell('openAgreement'),
  closeAgreement: () => tell('closeAgreement'),
  showModal(name: HostedScreenName, props: HostedScreenProps = {}) {
    if (mayHandOver(`${name} ${JSON.stringify(props)}`)) tell('showModal', name, props);
  },
  /** Harmless for a screen that is not shown. */
  closeModal(name: HostedScreenName) {
    // The host uncovers the page some time before it unmounts the screen's root.
    noteFrontChange();
    endHandOvers();
    ask('closeModal', name).catch(() => closeModalFailed.tell());
  },
  /** Comes back to every listener as `EventTransferDataNotification`. */
  transferData: (payload: TransferDataPayload) => tell('transferData', payload),

  isWechatInstalled: () => ask('isWechatInstalled').then((reply) => Boolean(decoded(reply))),
  /** Answered by `EventWechatLoginResponse`, or never when the member gives up. */
  wechatLogin: () => bring('wechatLogin'),
  /** Answered by `EventAppleLoginResponse`, or never. */
  appleLogin: () => bring('appleLogin'),
  permanentStore: (record: PermanentRecord) => tell('permanentStore', record),
  /** Empty when nothing is kept. */
  getPermanentStoreForKey: (key: keyof PermanentRecord) => ask('getPermanentStoreForKey', key).then(asText),
  getAlipayBizCode: () => ask('getAlipayBizCode').then(asText),
  /** Answered by `EventAlipayVerifySuccess` only when the member passes. */
  startAlipayVerify: (record: { url: string; bizCode: string; certifyId: string }) =>
    bring('startAlipayVerify', record),

  /** Takes the server's order unchanged. Answered by `EventWechatPaySuccess`, `…Cancel` or `…Fail`. */
  wechatPay: (order: unknown) => bringOrFail('wechatPay', order),
  /** Answered by `EventIAPPaySuccess` or `EventIAPPayFail`. */
  payForProduct: (productId: string | number) => bringOrFail('payForProduct', productId),

  /** Answered by `EventUserChangePhotoAuthorization`. */
  requestPhotoAuthorization: () => tell('requestPhotoAuthorization'),
  photoAuthorizationStatus: () => ask('photoAuthorizationStatus').then(asNumber),
  editLimitedPhotos: () => bring('editLimitedPhotos'),
  fetchAlbums: () => ask('fetchAlbums').then(asAlbums),
  /** The ids of the album's photos. */
  fetchPhotos: (albumId: string) => ask('fetchPhotos', albumId).then(asTexts),
  /** Exports the photos and gives their local paths, in the same order. */
  savePhotos: (ids: readonly string[]) => ask('savePhotos', ids).then(asTexts),
  previewImages(record: {
    urls: readonly string[];
    currentUrl: string;
    positions: readonly ImagePosition[];
  }) {
    // The viewer is closed as quickly as it opens, and then another picture may be wanted.
    if (mayHandOver(record.currentUrl)) tell('previewImages', record);
  },
  rotateImage: (base64: string, degrees: number) => ask('rotateImage', base64, degrees).then(asText),

  /** For Android. The path has no "file://". */
  openDocument: (record: { tempFilePath: string; type: '1' }) => bring('openDocument', record),
  /** Answered by `EventPickDocumentSuccess`, or never. */
  openDocumentPicker: () => bring('openDocumentPicker'),

  wechatShareMiniApp: (options: ShareOptions) => bring('wechatShareMiniApp', options),
  wechatShareWebpage: (options: ShareOptions & { scene: number }) => bring('wechatShareWebpage', options),
  wechatShareImage: (record: { scene: number; imageUrl: string }) => bring('wechatShareImage', record),
  wechatSendFile: (record: { fileUrl: string; title: string }) => bring('wechatSendFile', record),
  wechatLaunchMiniApp: (record: { path: string }) => bring('wechatLaunchMiniApp', record),
  qqShareWebpage: (options: ShareOptions & { scene: number }) => bring('qqShareWebpage', options),
  qqShareImage: (record: { scene: number; imageUrl: string }) => bring('qqShareImage', record),

  loginIM: (record: { id: string; avatarUrl: string; nickName: string; sig: string }) =>
    ask('loginIM', record).then(asChatReply),
  sendC2CMessage: (message: OutgoingMessage) => ask('sendC2CMessage', message).then(asChatReply),
  getC2CHistoryMessageList: (record: { receiverId: string; userId: string; more: boolean; count: number }) =>
    ask('getC2CHistoryMessageList', record).then(asChatReply),
  markC2CMessageAsRead: (record: { receiverId: string }) => tell('markC2CMessageAsRead', record),
  getConversationList: (record: { page: number | string; count: number }) =>
    ask('getConversationList', record).then(asChatReply),
  getIMUnreadMessageCount: () => ask('getIMUnreadMessageCount').then(asChatReply),
  /** Code 70107: not registered with the chat service. The two hosts want the id in different forms. */
  getIMUserInfo: (userId: string) =>
    ask('getIMUserInfo', phone.isIos ? userId : { userId }).then(asChatReply),
};

type Texts = Readonly<Record<string, string>>;

/** The calls of `NetworkEngineManager`. Both reject when the transfer fails. */
export const transfers = {
  /** Resolves with the storage service's response. */
  uploadFile: (address: string, headers: Texts, filePath: string, fileField: string, formFields: Texts) =>
    networkEngine.ask('uploadFile', address, headers, filePath, fileField, formFields).then((reply) => {
      const stored = asRecord(reply);
      return { ...stored, key: asText(stored.key) };
    }),

  /** On Android it also copies a local "file://" address. */
  downloadFile: (address: string, headers: Texts = {}) =>
    networkEngine
      .ask('downloadFile', address, headers)
      .then((reply) => ({ tempFilePath: asText(asRecord(reply).tempFilePath) })),
};
