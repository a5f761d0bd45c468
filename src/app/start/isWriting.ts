import { hasChatDraft } from '@/pages/messages/chat/outbox';
import { hasOpenTextBox } from '@/ui/Field/openTextBoxes';

/** Whether a restart would lose a text that the member may be writing. That of a chat outlasts its page. */
export const isWriting = () => hasOpenTextBox() || hasChatDraft();
