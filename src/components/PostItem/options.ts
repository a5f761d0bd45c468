import type { OpenPostOptions } from '@/utils/posts/openPost';

/** Where a card stands, as far as its header cares. */
export interface HeaderOptions {
  /** The whole post, as its own page shows it: no tap opens it, and it has no bar. */
  inDetails?: boolean;
  /** On a question's page, as the question or one of its answers. */
  inQuestion?: boolean;
  /** In a member's own list: the header tells the time, and the check-in chip shows. */
  inPerson?: boolean;
  /** In a list that holds only the viewer's own posts. An anonymous one does not name its author. */
  isOwn?: boolean;
  /** The viewer administers the group whose list this is. */
  isAdmin?: boolean;
  /** The group of a question that is shown whole. */
  circleTagData?: { title: string; page: string };
  isShowCollected?: boolean;
  showFeedbackMenu?: boolean;
  /** "normal", or "topic" in a topic's list. */
  adminMenuType?: string;
}

export interface CardOptions extends HeaderOptions, OpenPostOptions {
  /** The hairline under a card in a list; on unless switched off. */
  borderTop?: boolean;
  /** In a group's list: an activity has a row of its own, and a document no check-in chip. */
  inCircle?: boolean;
  /** In a home feed or one like it: the check-in chip shows. */
  inHomePage?: boolean;
  /** An answer under its question: its text alone, and the bar. */
  inUserQuestion?: boolean;
  /** An anonymous post leads to the anonymous board. */
  showDebunk?: boolean;
  /** The whole text starts without its line breaks. */
  isShowfoldBut?: boolean;
  hideUserHeader?: boolean;
  /** One of `EventStatistics.type`, sent when the card is opened. */
  source?: number;
}
