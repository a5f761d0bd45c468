/*
 * Lays out the panel: the framed app, a header with its address field, the cards, and an aside for
 * text messages, missing calls and the call journal. The header steers the frame through phone.ts,
 * and a refresher copies the address shown there back into the field and the panel's hash.
 */
import { missingCard, smsCard, switchesCard, troublesCard } from './backendCards';
import { callsCard } from './callsCard';
import { button, element, row, textField } from './elements';
import {
  chatCard,
  loginCard,
  openingCard,
  paymentCard,
  phoneCard,
  photosCard,
  screensCard,
  sharingCard,
  versionCard,
} from './hostCards';
import { frame, keepFresh, restart, shownAddress, standIn, startAt } from './phone';
import { sessionCard } from './sessionCard';

function header() {
  const address = textField('页面地址');
  const form = element('form', { className: 'row' }, address, element('button', {}, '打开页面'));
  form.addEventListener('submit', (event) => {
    event.preventDefault();
    startAt(address.value);
  });

  let lastShown: string | undefined;
  keepFresh(() => {
    const shown = shownAddress();
    // Text being typed keeps its place, and after the field loses focus it stays until the app
    // moves to another address.
    if (!shown || shown === lastShown || document.activeElement === address) return;
    lastShown = shown;
    address.value = shown;
    // So that a reload of the panel comes back to the same page.
    history.replaceState(null, '', `#${shown}`);
  });

  const backKey = button('返回键', () => standIn()?.pressBackKey());
  return element(
    'header',
    {},
    row(element('h1', {}, 'Vesko 预览'), backKey, button('重启应用', restart)),
    form,
  );
}

const cards = [
  sessionCard(),
  phoneCard(),
  openingCard(),
  loginCard(),
  paymentCard(),
  screensCard(),
  photosCard(),
  sharingCard(),
  chatCard(),
  versionCard(),
  troublesCard(),
  switchesCard(),
];

document.body.append(
  frame,
  element('main', {}, header(), element('div', { className: 'cards' }, ...cards)),
  element('aside', {}, smsCard(), missingCard(), callsCard()),
);
// The frame has no window until it is in the document, so this comes after the append. No hash
// gives an empty text, which opens the root.
startAt(location.hash.slice(1));
