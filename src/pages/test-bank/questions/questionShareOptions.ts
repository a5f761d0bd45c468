/*
 * Builds the options for sharing a question: its title becomes the description, and its id ends
 * the link.
 */
import { settings } from '@/base/settings';
import type { ShareOptions } from '@/platform/host';

export const questionShareOptions = (
  { id, title }: { id: string; title: string },
  thumbImageUrl = settings.practiceThumbnails.question,
): ShareOptions => ({
  type: '1',
  title: '求大神帮帮看这道题怎么答？',
  description: title,
  webpageUrl: `${settings.siteHost}/test/${id}`,
  thumbImageUrl,
});
