import type { Heard } from '../events';
import { endHandOvers } from '../handOver';
import { networkEngine, veskoRN } from './nativeModule';
import { asFields, asNumber, asRecord, asText, decoded } from './replies';
import type { TransferDataPayload, TransferProgress } from './types';

const { event } = veskoRN;

const signal = (name: string) => event<void>(name, () => {});
const record = <T>(name: string) => event(name, asFields<T>);

/** For the answer of another app or a native screen, after which the member may ask for it again at once. */
const answer = <T>(heard: Heard<T>): Heard<T> => ({
  hear: (listener) =>
    heard.hear((payload) => {
      endHandOvers();
      listener(payload);
    }),
});

function asProgress(payload: unknown): TransferProgress {
  const { url, value } = asRecord(payload);
  return { url: asText(url), value: asNumber(value) };
}

/** What the host announces, decoded. */
export const hostEvents = {
  /** The record that a hosted screen gave to `transferData`. */
  EventTransferDataNotification: answer(
    event(
      'EventTransferDataNotification',
      (payload) => asFields<TransferDataPayload>(payload) as TransferDataPayload,
    ),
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

  EventWechatLoginResponse: answer(record<{ code: string }>('EventWechatLoginResponse')),
  EventAppleLoginResponse: answer(record<{ appleUserId: string }>('EventAppleLoginResponse')),
  EventAlipayVerifySuccess: answer(record<{ token: string }>('EventAlipayVerifySuccess')),

  EventWechatPaySuccess: answer(signal('EventWechatPaySuccess')),
  EventWechatPayCancel: answer(signal('EventWechatPayCancel')),
  EventWechatPayFail: answer(signal('EventWechatPayFail')),
  EventIAPPaySuccess: answer(record<{ receipt: string }>('EventIAPPaySuccess')),
  EventIAPPayFail: answer(signal('EventIAPPayFail')),

  /** The status: see `photoAccess`. */
  EventUserChangePhotoAuthorization: event('EventUserChangePhotoAuthorization', asNumber),
  EventPhotosLibraryChange: signal('EventPhotosLibraryChange'),
  EventPickDocumentSuccess: answer(
    record<{ filePath: string; fileName: string }>('EventPickDocumentSuccess'),
  ),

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
