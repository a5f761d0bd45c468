import type { KeptMessage } from '../memory';

// The chat service's records, as the member `me` is given them.

const twoDigits = (value: number) => String(value).padStart(2, '0');

function timestamp(date: Date) {
  const day = [date.getFullYear(), date.getMonth() + 1, date.getDate()].map(twoDigits).join('/');
  return `${day} ${twoDigits(date.getHours())}:${twoDigits(date.getMinutes())}`;
}

/** Original, thumbnail and large. */
const IMAGE_SIZES = [1, 2, 4];

function elements({ id, kind, content, status }: KeptMessage) {
  if (kind === 'text') return { elemType: 1, textElem: { text: content } };
  if (kind === 'sound') return { elemType: 4 };
  const sizes = status === 2 ? IMAGE_SIZES : [];
  const imageList = sizes.map((type) => ({
    uuid: `image-${id}`,
    type,
    width: 800,
    height: 600,
    url: content,
  }));
  return { elemType: 3, imageElem: { path: content, imageList } };
}

export const peerOf = (message: KeptMessage, me: string) => (message.from === me ? message.to : message.from);

export const isUnread = (message: KeptMessage, me: string) => message.to === me && !message.read;

export const messageRecord = (message: KeptMessage, me: string) => ({
  // Never given again, not even to a message of a new installation.
  msgID: `message-${message.id}-${message.sentAt}`,
  seq: message.id,
  timestamp: timestamp(new Date(message.sentAt)),
  sender: message.from,
  nickName: message.fromName,
  faceURL: message.fromFace,
  userID: peerOf(message, me),
  isSelf: message.from === me,
  isRead: !isUnread(message, me),
  isPeerRead: message.from === me && message.read,
  status: message.status,
  ...elements(message),
});

/** One for each peer in `newestFirst`. It has no face until the peer has written with one; the app then asks the backend. */
export function conversationRecords(newestFirst: KeptMessage[], me: string) {
  const peers = new Set(newestFirst.map((message) => peerOf(message, me)));
  return [...peers].map((peer) => {
    const messages = newestFirst.filter((message) => peerOf(message, me) === peer);
    const [last] = messages;
    const lastOfPeer = messages.find((message) => message.from === peer);
    return {
      type: 1,
      conversationID: `c2c_${peer}`,
      userID: peer,
      showName: lastOfPeer?.fromName ?? '',
      faceUrl: lastOfPeer?.fromFace ?? '',
      unreadCount: messages.filter((message) => isUnread(message, me)).length,
      lastMessage: last && messageRecord(last, me),
    };
  });
}
