/*
 * Plays the phone's own views with plain DOM elements laid over the page, outside React. The
 * visible ones share one fixed layer, and differ in how they go away: by a timer, by a click, or
 * with the page itself. Rotating a picture and picking a document show no layer, and hand their
 * result back through a promise.
 */
import { color } from '@/base/tokens';
import { displayUri } from '@/platform/files';
import { keepTemporaryBlob } from '@/platform/files/browserDisk';

// What a phone shows or does outside the app. Loaded when first needed.

const NOTICE_STAYS = 2500;

function layer(style: string) {
  const element = document.createElement('div');
  element.style.cssText = `position:fixed;z-index:2;font:14px/20px system-ui,sans-serif;${style}`;
  document.body.append(element);
  return element;
}

/**
 * The banner shown last, kept so that the next one can take its place at once.
 */
let notice: HTMLElement | undefined;

export function notify(text: string) {
  notice?.remove();
  const banner = layer(
    `inset:10px 10px auto;padding:13px 16px;border-radius:14px;pointer-events:none;` +
      `background:${color.white};color:${color.ink};box-shadow:0 6px 28px ${color.shade}`,
  );
  banner.role = 'status';
  banner.textContent = text;
  notice = banner;
  // The timer holds its own banner, not `notice`, so an old timer cannot cut a newer banner short.
  setTimeout(() => banner.remove(), NOTICE_STAYS);
}

export function showHomeScreen(openApp: () => void) {
  const screen = layer(`inset:0;display:grid;background:${color.night}`);
  const button = document.createElement('button');
  button.style.cssText = `border:0;background:none;font:inherit;color:${color.onDark};cursor:pointer`;
  button.textContent = '应用已退出，点按重新打开';
  button.addEventListener('click', openApp);
  screen.append(button);
}

export function previewImages(urls: string[], currentUrl: string) {
  const viewer = layer(
    `inset:0;display:flex;overflow-x:auto;scroll-snap-type:x mandatory;background:${color.black}`,
  );
  viewer.role = 'dialog';
  viewer.ariaLabel = '系统图片预览';
  for (const url of urls) {
    const picture = new Image();
    picture.src = displayUri(url);
    picture.style.cssText = 'flex:none;width:100%;object-fit:contain;scroll-snap-align:center';
    viewer.append(picture);
  }
  // Each picture is as wide as the viewer: at 400 pixels the third one starts at 800. An address
  // that is not in the list gives -400, which the browser clamps to the first picture.
  viewer.scrollLeft = urls.indexOf(currentUrl) * viewer.clientWidth;
  viewer.addEventListener('click', () => viewer.remove());
}

export async function rotateImage(base64: string, degrees: number) {
  const picture = new Image();
  picture.src = `data:image/png;base64,${base64}`;
  // The size is 0 until the picture has been decoded. Data that is no picture rejects here.
  await picture.decode();

  const { width, height } = picture;
  const angle = (degrees * Math.PI) / 180;
  const [sin, cos] = [Math.abs(Math.sin(angle)), Math.abs(Math.cos(angle))];
  const canvas = document.createElement('canvas');
  // The canvas is the box around the turned picture: 300 by 200 at 90 degrees becomes 200 by 300.
  // Rounding drops the tiny remainder that the cosine of 90 degrees leaves.
  canvas.width = Math.round(width * cos + height * sin);
  canvas.height = Math.round(width * sin + height * cos);
  const context = canvas.getContext('2d');
  // Turning happens about the origin, so that moves to the middle first and the picture is drawn
  // centred on it.
  context?.translate(canvas.width / 2, canvas.height / 2);
  context?.rotate(angle);
  context?.drawImage(picture, -width / 2, -height / 2);
  // Drops the data URL's head, so the result is bare base64 like the argument.
  return canvas.toDataURL().replace(/^.*,/, '');
}

export async function pickDocument() {
  const input = document.createElement('input');
  input.type = 'file';
  await new Promise((resolve) => {
    input.addEventListener('change', resolve);
    // Closing the dialog without a choice fires no `change`; without this the promise would stay
    // open. The result is then undefined.
    input.addEventListener('cancel', resolve);
    input.click();
  });
  const file = input.files?.[0];
  return file && { filePath: await keepTemporaryBlob(file.name, file), fileName: file.name };
}
