/*
 * Shows the preview backend's state in four cards and changes it from there. `askBackend` sends
 * the questions and the changes alike, and takes the reply to either as the whole new state, from
 * which it redraws the lists. `keepFresh` repeats the question, so changes made elsewhere appear
 * too.
 */
import type { BackendState } from '../../backend/frame/controls';
import { type Trouble, troubleLabels } from '../../backend/frame/troubles';
import {
  button,
  buttons,
  card,
  checkbox,
  element,
  labelled,
  listItems,
  menu,
  row,
  textField,
} from './elements';
import { keepFresh } from './phone';

/**
 * The lists live outside the cards because one answer fills all four. A DOM node has one place
 * only, so each card can be on the page once.
 */
const troubles = element('ul', {});
const switches = element('ul', {});
const smsCodes = element('ul', {});
const missing = element('ul', {});

const troubleText = ({ kind, path, once }: Trouble) =>
  `${troubleLabels[kind]}：${path ?? '全部接口'}${once ? '（仅一次）' : ''}`;

function switchRow({ name, label, on }: BackendState['switches'][number]) {
  const box = checkbox(on);
  box.addEventListener('change', () => askBackend('POST', '/switches', { name, on: box.checked }));
  return element('li', {}, labelled(label, box));
}

/**
 * The last answer shown, as text. An equal answer leaves the lists untouched, so the checkboxes
 * are not replaced under the user's hand at each refresh.
 */
let shownState = '';

async function askBackend(method: string, path: string, body?: object) {
  const response = await fetch(`/preview/backend${path}`, { method, body: JSON.stringify(body) });
  const text = await response.text();
  // A refused request keeps the lists as they were.
  if (!response.ok || text === shownState) return;
  shownState = text;

  const state: BackendState = JSON.parse(text);
  troubles.replaceChildren(...listItems(state.troubles.map(troubleText)));
  switches.replaceChildren(...state.switches.map(switchRow));
  // Reversed, so that the last code in the backend's list stands on top.
  smsCodes.replaceChildren(
    ...listItems(state.smsCodes.map(({ phone, code }) => `${phone}：${code}`).reverse()),
  );
  missing.replaceChildren(...listItems(state.missing));
}

let asking: Promise<unknown> | undefined;

// One question at a time, since the app's hanging requests can take all of the browser's connections.
keepFresh(() => {
  // While a question is open, `??=` skips the call. `allSettled` lets a failed question end like
  // an answered one. Without it a single rejection would leave `asking` set, and the refreshing
  // would stop for good.
  asking ??= Promise.allSettled([askBackend('GET', '')]).then(() => (asking = undefined));
});

export function troublesCard() {
  const kind = menu(Object.entries(troubleLabels));
  const path = textField('接口路径，留空为全部');
  const once = checkbox();
  // The fields are read at the click, and the reply to this POST brings the new trouble into the
  // list below without waiting for the next refresh.
  const start = () =>
    askBackend('POST', '/troubles', { kind: kind.value, path: path.value.trim(), once: once.checked });
  return card(
    '后端故障',
    labelled('故障', kind),
    row(path),
    labelled('仅下一次请求', once),
    buttons(
      button('制造故障', start),
      button('全部恢复', () => askBackend('DELETE', '/troubles')),
    ),
    troubles,
  );
}

export const switchesCard = () => card('后端开关', switches);

export const smsCard = () => card('短信验证码', smsCodes);

export const missingCard = () => card('后端尚未编写的接口', missing);
