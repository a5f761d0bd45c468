/*
 * Reads one entry of the host's conversation list into a record, whose last message goes through
 * the same parser as those of the chat.
 */
import { record } from '@/models/record';

import { ImMessage } from './ImMessage';

export class ImConversation extends record((from) => ({
  type: from.count('type'),
  conversationID: from.text('conversationID'),
  userID: from.text('userID'),
  showName: from.text('showName'),
  faceUrl: from.text('faceUrl'),
  unreadCount: from.count('unreadCount'),
  lastMessage: from.maybe('lastMessage', ImMessage.parseJson),
})) {
  static parseJson = (json: unknown) => new ImConversation(json);
}
