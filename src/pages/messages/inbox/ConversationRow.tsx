import { useSyncExternalStore } from 'react';

import { User } from '@/models/User';
import { defineEvent } from '@/platform/events';
import { Api } from '@/services/api';
import { Avatar } from '@/ui/Avatar';
import { IMService } from '@/utils/IMService';
import type { ImConversation } from '@/utils/IMService/ImConversation';
import { elemType, type ImMessage } from '@/utils/IMService/ImMessage';
import { useLoaded } from '@/utils/loading/useLoaded';

import { FACE_SIZE, InboxRow } from './InboxRow';

function previewOf(message: ImMessage | undefined) {
  if (!message) return '';
  if (message.elemType === elemType.text) return message.textElem.text;
  return message.elemType === elemType.image ? '[图片]' : '未知消息';
}

/** `IMService.shared.userInfoList` has a new entry. */
const peerFound = defineEvent('peerFound');

const keepPeer = (userId: string) => (profile: unknown) => {
  const { nickName, avatarUrl } = User.parseJson(profile);
  IMService.shared.userInfoList[userId] = { showName: nickName, faceUrl: avatarUrl };
  peerFound.tell();
};

interface ConversationRowProps {
  conversation: ImConversation;
  onPress: (conversation: ImConversation) => void;
}

export function ConversationRow({ conversation, onPress }: ConversationRowProps) {
  const { userID, faceUrl, lastMessage, unreadCount } = conversation;
  const found = useSyncExternalStore(peerFound.hear, () => IMService.shared.userInfoList[userID]);
  const isUnknown = !!userID && !faceUrl && !found;
  useLoaded(() => (isUnknown ? Api.userProfile({ userId: userID }) : undefined), keepPeer(userID), {
    key: userID,
  });

  const peer = faceUrl ? conversation : found;
  return (
    <InboxRow
      face={<Avatar src={peer?.faceUrl} size={FACE_SIZE} />}
      title={peer?.showName ?? ''}
      preview={previewOf(lastMessage)}
      time={lastMessage?.renderTime() ?? ''}
      unread={unreadCount}
      onPress={() => onPress(conversation)}
    />
  );
}
