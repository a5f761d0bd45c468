/*
 * The pages a push can lead to, each with its label; the chat's query names the same peer that the
 * sender fields do.
 */
import { accounts } from '../../accounts';

export const peer = { from: String(accounts.uncertified.id), fromName: '医学生小吴' };

export const pushTargets = [
  ['首页', '/pages/tabbar/home'],
  ['问答', '/pages/tabbar/question-answer'],
  ['消息', '/pages/tabbar/messages'],
  ['私信', `/pages/messages/c2c-message?userId=${peer.from}&showName=${peer.fromName}`],
] as const;
