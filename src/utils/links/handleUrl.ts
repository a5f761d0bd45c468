import { decoded } from '@/base/query';
import { settings } from '@/base/settings';
import { hostOf } from '@/base/webAddress';
import { open, type PageAddress, replace } from '@/platform/navigation';
import { entryOf } from '@/platform/navigation/registry';

import { followOutsideLink } from './followOutsideLink';

const DEEP_LINK = 'vesko://jump-page';

/** The text of a QR code that opens that page: `handleUrl` reads it. */
export function qrLink(page: PageAddress) {
  const deepLink = `${DEEP_LINK}?path=${encodeURIComponent(page)}`;
  return `${settings.linkHost}/app-scan?data=${encodeURIComponent(deepLink)}`;
}

function isScanLink(text: string) {
  const host = hostOf(settings.linkHost);
  return !!host && ['http', 'https'].some((scheme) => text.includes(`${scheme}://${host}/app-scan`));
}

/** Decoded once; empty when it is missing or not valid encoding. The last piece of that name counts. */
function parameter(link: string, name: string) {
  const pieces = /\?([^?#]*)/.exec(link)?.[1]?.split('&') ?? [];
  const pairs = pieces.map((piece) => piece.split('='));
  const value = pairs.filter((pair) => pair.length === 2 && pair[0] === name).at(-1)?.[1];
  return decoded(value ?? '') ?? '';
}

/**
 * Opens the page that the text of a QR code names, on top or in place of the current one. False for any other text,
 * which it ignores.
 */
export function handleUrl(text: string, mode: 'to' | 'redirect' = 'to'): boolean {
  if (!text.includes(DEEP_LINK)) return isScanLink(text) && handleUrl(parameter(text, 'data'), mode);
  const link = parameter(text, 'path');
  if (!entryOf(link)) return false;
  void followOutsideLink(link, 'anybody', mode === 'redirect' ? replace : open);
  return true;
}
