import { Avatar } from '@/ui/Avatar';
import type { ImConversation } from '@/utils/IMService/ImConversation';
import { elemType, type ImMessage } from '@/utils/IMService/ImMessage';

import { usePeer } from '../peers';
import { FACE_SIZE, InboxRow } from './InboxRow';

function previewOf(message: ImMessage | undefined) {
  if (!message) return '';
  if (message.elemType === elemType.text) return message.textElem.text;
  return message.elemType === elemType.image ? '[图片]' : '未知消息';
}

interface ConversationRowProps {
  conversation: ImConversation;
  onPress: (conversation: ImConversation) => void;
}

export function ConversationRow({ conversation, onPress }: ConversationRowProps) {
  const { userID, faceUrl, lastMessage, unreadCount } = conversation;
  const found = usePeer(userID, !faceUrl);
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
