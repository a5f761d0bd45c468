import { useEffect, useSyncExternalStore } from 'react';

import { Avatar } from '@/ui/Avatar';
import { IMService } from '@/utils/IMService';
import type { ImConversation } from '@/utils/IMService/ImConversation';
import { elemType, type ImMessage } from '@/utils/IMService/ImMessage';

import { peerFound } from './conversations';
import { FACE_SIZE, InboxRow } from './InboxRow';

function previewOf(message: ImMessage | undefined) {
  if (!message) return '';
  if (message.elemType === elemType.text) return message.textElem.text;
  return message.elemType === elemType.image ? '[图片]' : '未知消息';
}

interface ConversationRowProps {
  conversation: ImConversation;
  /** Called with the peer's id when the conversation carries no face. */
  lookUpPeer: (userId: string) => void;
  onPress: (conversation: ImConversation) => void;
}

export function ConversationRow({ conversation, lookUpPeer, onPress }: ConversationRowProps) {
  const { userID, faceUrl, lastMessage, unreadCount } = conversation;
  const found = useSyncExternalStore(peerFound.hear, () => IMService.shared.userInfoList[userID]);
  useEffect(() => {
    if (!faceUrl) lookUpPeer(userID);
  }, [faceUrl, userID, lookUpPeer]);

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
