import { blobAt } from '../files/browserDisk';
import { isLocalFile } from '../files/paths';

// A browser lets nobody put a script into another site's frame. So the preview fetches the page and shows a
// copy with a bridge in front. The copy finds its own address only in `document.baseURI`.

export interface FramedDocument {
  /** After redirects. */
  address: string;
  /** Missing when the site keeps its pages to itself: they are then framed as they are, and cannot talk. */
  html?: string;
  pdf?: Blob;
}

export type BridgeMessage =
  | { kind: 'posted'; text: string }
  | { kind: 'followed'; address: string }
  | { kind: 'pulled' };

const escapeHtml = (text: string) => text.replace(/[&<>"]/g, (mark) => `&#${mark.charCodeAt(0)};`);

const bridge = (address: string, script: string) => `<base href="${escapeHtml(address)}"><script>{
  const tell = (message) => parent.postMessage(message, '*');
  window.ReactNativeWebView = { postMessage: (text) => tell({ kind: 'posted', text: String(text) }) };
  addEventListener('load', () => (0, eval)(${JSON.stringify(script).replaceAll('<', '\\u003c')}));
  addEventListener('click', (click) => {
    const link = click.target.closest('a[href]');
    if (click.defaultPrevented || !/^https?:/.test(link?.href)) return;
    click.preventDefault();
    tell({ kind: 'followed', address: link.href });
  });
  let pullStart;
  const press = ({ clientY }) => (pullStart = scrollY <= 0 ? clientY : Infinity);
  const release = ({ clientY }) => clientY - pullStart > 90 && tell({ kind: 'pulled' });
  addEventListener('mousedown', press);
  addEventListener('mouseup', release);
  addEventListener('touchstart', (event) => press(event.changedTouches[0]));
  addEventListener('touchend', (event) => release(event.changedTouches[0]));
}</script>`;

const isPdf = async (file: Blob) => (await file.slice(0, 5).text()) === '%PDF-';

async function loadLocalFile(address: string): Promise<FramedDocument> {
  const file = await blobAt(address);
  if (!file) throw new Error('There is no such file');
  if (await isPdf(file)) return { address, pdf: file };
  const text = await file.text();
  return {
    address,
    html: `<pre style="white-space:pre-wrap;word-break:break-all">${escapeHtml(text)}</pre>`,
  };
}

/** Rejects when the file is missing or the site cannot be reached. */
export async function loadDocument(address: string, script: string): Promise<FramedDocument> {
  if (isLocalFile(address)) return loadLocalFile(address);
  if (!/^https?:/i.test(address)) return { address, html: '' };
  try {
    const response = await fetch(address);
    if (!response.headers.get('content-type')?.includes('html')) {
      const file = await response.blob();
      return (await isPdf(file)) ? { address, pdf: file } : { address };
    }
    const html = await response.text();
    // Anything before the doctype would put the page into quirks mode.
    const withBridge = html.replace(
      /^\s*(<!doctype[^>]*>)?/i,
      (start) => start + bridge(response.url + new URL(address).hash, script),
    );
    return { address: response.url, html: withBridge };
  } catch {
    // Succeeds for a site that only keeps its pages to itself.
    await fetch(address, { mode: 'no-cors' });
    return { address };
  }
}
