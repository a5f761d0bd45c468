import { Post } from '@/models/Post';
import { actionSheet, toast } from '@/platform/dialogs';
import type { Page } from '@/platform/navigation';
import { Api } from '@/services/api';
import { attempt, succeeded } from '@/services/response';
import { needFeedbackReasons } from '@/utils/startInfo';

/** The subject of each reason. A reason that is not listed here is not sent to the server. */
const subjects: Record<number, 'id' | 'userId'> = { 1: 'id', 2: 'userId', 3: 'id' };

/** Asks why the post is unwanted and takes it out of every list, whatever the server says. */
export async function openFeedbackSheet(post: Post, page: Page) {
  const reasons = await needFeedbackReasons();
  if (reasons.length === 0 || !page.isOnTop()) return;
  const reason = await actionSheet(reasons.map(({ id, name }) => ({ id, label: name })));
  if (!reason) return;
  const subject = subjects[reason.id];
  Post.NotifyPostDeleted(post);
  if (subject) {
    const sent = Api.feedbackSubmit({ feedbackId: reason.id, relationId: post[subject] });
    if (!succeeded(await attempt(sent))) return;
  }
  toast('已收到反馈');
}
