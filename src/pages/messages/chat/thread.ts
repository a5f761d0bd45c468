import { type ImMessage, sendStatus } from '@/utils/IMService/ImMessage';

/** One message of the chat. */
export interface Bubble {
  message: ImMessage;
  /** Decided when the message first shows, so that older messages coming in above it move nothing. */
  showsTime: boolean;
}

export const isSettled = ({ status }: ImMessage) =>
  status === sendStatus.sent || status === sendStatus.failed;

/**
 * The bubbles of `messages`, newest first and one for each `msgID`. A message that has a bubble in `former` keeps
 * its time label, and keeps the bubble itself once it has been sent or has failed.
 */
export function toBubbles(messages: readonly ImMessage[], former: readonly Bubble[]): Bubble[] {
  const formerById = new Map(former.map((bubble) => [bubble.message.msgID, bubble]));
  // A `Map` keeps the place of a key's first entry and the value of its last.
  const unique = [...new Map(messages.map((message) => [message.msgID, message])).values()];
  return unique.map((message, index) => {
    const held = formerById.get(message.msgID);
    if (!held) return { message, showsTime: message.isRenderTime(unique[index + 1]) };
    return isSettled(held.message) || !isSettled(message) ? held : { ...held, message };
  });
}
