/*
 * Turns the text that a web page posts into a typed message, or into nothing. The numeric `type`
 * picks the message and the other fields are read by name. `POST_TITLE` is the sending side of one
 * of these types, and shares its number with the reader through `TITLE`.
 */
import { fields, fromJsonText } from '@/base/fields';
import { isOwnSite } from '@/base/webAddress';
import type { QrCard } from '@/components/QrPoster';
import type { ShareOptions } from '@/platform/host';

const TITLE = 5;

/** Runs in every document that has loaded. */
export const POST_TITLE = `window.ReactNativeWebView.postMessage(JSON.stringify({ type: ${TITLE}, title: document.title }))`;

/**
 * A new member needs a case in `readMessage` and one in the page's `obey`.
 */
export type WebMessage =
  | { name: 'SHOW_POSTER'; card: QrCard }
  | { name: 'NAVIGATE_TO'; page: string }
  | { name: 'NAVIGATE_BACK' }
  | { name: 'SWITCH_TAB'; page: string }
  | { name: 'TITLE'; title: string }
  | { name: 'SHARE_MESSAGE'; options: ShareOptions }
  | { name: 'OPEN_SCHEME'; scheme: string }
  | { name: 'SHARE' };

/** What the web page at `sender` asks for. Only our own site may command the app; others give their title. */
export function readMessage(text: string, sender: string): WebMessage | undefined {
  const from = fields(fromJsonText(text));
  const type = from.number('type');
  // This stands before the switch, so a newly added type is closed to other sites from the start.
  // From another site, type 3 ends here and type 5 passes.
  if (type !== TITLE && !isOwnSite(sender)) return undefined;

  switch (type) {
    case 1:
      return {
        name: 'SHOW_POSTER',
        card: { title: from.text('title'), url: from.text('url'), tips: from.text('tips') },
      };
    case 2:
      return { name: 'NAVIGATE_TO', page: from.text('url') };
    case 3:
      return { name: 'NAVIGATE_BACK' };
    case 4:
      return { name: 'SWITCH_TAB', page: from.text('value') };
    case TITLE:
      return { name: 'TITLE', title: from.text('title') };
    case 6:
      // `type` already holds the message's number, so the kind of share travels as `shareType`.
      return {
        name: 'SHARE_MESSAGE',
        options: {
          title: from.text('title'),
          description: from.text('description'),
          webpageUrl: from.text('webpageUrl'),
          thumbImageUrl: from.text('thumbImageUrl'),
          type: from.text('shareType'),
        },
      };
    case 7:
      return { name: 'OPEN_SCHEME', scheme: from.text('scheme') };
    case 8:
      return { name: 'SHARE' };
    default:
      return undefined;
  }
}
