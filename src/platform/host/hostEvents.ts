import { networkEngine, veskoRN } from './nativeModule';
import { asFields, asNumber, asRecord, asText, decoded } from './replies';
import type { TransferDataPayload, TransferProgress } from './types';

const { event } = veskoRN;

const signal = (name: string) => event<void>(name, () => {});
const record = <T>(name: string) => event(name, asFields<T>);

function asProgress(payload: unknown): TransferProgress {
  const { url, value } = asRecord(payload);
  return { url: asText(url), value: asNumber(value) };
}

/** What the host announces, decoded. */
export const hostEvents = {
  /** The record that a hosted screen gave to `transferData`. */
  EventTransferDataNotification: event(
    'EventTransferDataNotification',
    (payload) => asFields<TransferDataPayload>(payload) as TransferDataPayload,
  ),

  /** A push was tapped. Either field holds a page's address. */
  EventRemoteNotification: record<{ path: string; ext: string }>('EventRemoteNotification'),
  EventRegistrationIdNotification: record<{ registrationID: string }>('EventRegistrationIdNotification'),
  /** A query text whose `path` is an encoded page address. */
  EventWechatOpen: event('EventWechatOpen', asText),
  /** A record and no payload at all are different announcements. */
  EventNewRNVersionReady: event('EventNewRNVersionReady', (payload) =>
    decoded(payload) ? asFields<{ isForce: boolean }>(payload) : undefined,
  ),
  EventNoNewRNVersion: signal('EventNoNewRNVersion'),

  EventWechatLoginResponse: record<{ code: string }>('EventWechatLoginResponse'),
  EventAppleLoginResponse: record<{ appleUserId: string }>('EventAppleLoginResponse'),
  EventAlipayVerifySuccess: record<{ token: string }>('EventAlipayVerifySuccess'),

  EventWechatPaySuccess: signal('EventWechatPaySuccess'),
  EventWechatPayCancel: signal('EventWechatPayCancel'),
  EventWechatPayFail: signal('EventWechatPayFail'),
  EventIAPPaySuccess: record<{ receipt: string }>('EventIAPPaySuccess'),
  EventIAPPayFail: signal('EventIAPPayFail'),

  /** The status: see `photoAccess`. */
  EventUserChangePhotoAuthorization: event('EventUserChangePhotoAuthorization', asNumber),
  EventPhotosLibraryChange: signal('EventPhotosLibraryChange'),
  EventPickDocumentSuccess: record<{ filePath: string; fileName: string }>('EventPickDocumentSuccess'),

  EventWechatShareBegin: signal('EventWechatShareBegin'),
  EventWechatShareEnd: signal('EventWechatShareEnd'),
  /** Status 0 is success. */
  EventQQShareComplete: event('EventQQShareComplete', (payload) => ({
    status: asNumber(asRecord(payload).status),
  })),

  EventIMRecvMsg: event('EventIMRecvMsg', decoded),
  EventIMSendNewMessageStatus: event('EventIMSendNewMessageStatus', decoded),
  EventIMConversationChanged: event('EventIMConversationChanged', decoded),
  EventImUnreadMessageCountChanged: event(
    'EventImUnreadMessageCountChanged',
    (count) => asNumber(count) || 0,
  ),

  /** Of every upload, and on iOS of downloads. */
  EventProgressUpdate: networkEngine.event('EventProgressUpdate', asProgress),
  /** Of a download on Android, in percent. */
  downloadFileProgress: networkEngine.event('downloadFileProgress', asNumber),
};

export type HostEventName = keyof typeof hostEvents;
