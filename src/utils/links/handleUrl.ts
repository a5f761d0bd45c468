import { decoded } from '@/base/query';
import { settings } from '@/base/settings';
import { hostOf } from '@/base/webAddress';
import { asAddress, open, replace } from '@/platform/navigation';

const DEEP_LINK = 'vesko://jump-page';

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

/** Opens the page that the text of a QR code names, on top or in place of the current one. Ignores any other text. */
export function handleUrl(text: string, mode: 'to' | 'redirect' = 'to') {
  if (text.includes(DEEP_LINK)) {
    const path = parameter(text, 'path');
    if (path) (mode === 'redirect' ? replace : open)(asAddress(path));
  } else if (isScanLink(text)) {
    handleUrl(parameter(text, 'data'), mode);
  }
}
