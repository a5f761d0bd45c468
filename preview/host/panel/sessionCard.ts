/*
 * Changes who is logged in by writing the app's own localStorage keys, which the panel shares
 * because the frame has the same origin. The app is restarted after a change to start from the new
 * state, and refreshers read the keys back, so a login made inside the app shows here too.
 */
import { type AccountKey, accountKeys, accounts } from '../../accounts';
import { button, buttons, card, checkbox, labelled } from './elements';
import { keepFresh, memory, restart } from './phone';

const CONSENT = 'isReadHint';

function store(key: string, value: unknown) {
  // A falsy value removes the key, so consent withdrawn, stored as 0, leaves nothing behind; the
  // checkbox tests only for presence.
  if (value) localStorage.setItem(key, JSON.stringify(value));
  else localStorage.removeItem(key);
}

/** Writes what a login would have stored. */
async function signIn(account: AccountKey) {
  const { token, user } = await (await fetch(`/preview/session/${account}`)).json();
  store('User', user);
  store('User.token', token);
  store(CONSENT, 1);
}

function signOut() {
  store('User', undefined);
  store('User.token', undefined);
  restart();
}

/** Only what the panel has set remains. */
function reinstall() {
  // The panel's settings live in the same storage, so they are read before it is cleared.
  const { settings = {} } = memory.read();
  localStorage.clear();
  memory.set(settings);
  location.replace('/preview#/');
  // Replacing an address that differs only in its hash loads nothing, hence the explicit reload.
  location.reload();
}

function accountButton(account: AccountKey) {
  const { id, label } = accounts[account];
  const choose = button(label, () => signIn(account).then(restart));
  keepFresh(() => {
    const user = JSON.parse(localStorage.getItem('User') ?? 'null');
    // With nobody logged in the id becomes NaN, which equals no account's id.
    choose.ariaPressed = String(Number(user?.id) === id);
  });
  return choose;
}

export function sessionCard() {
  const consent = checkbox();
  consent.addEventListener('change', () => {
    store(CONSENT, Number(consent.checked));
    restart();
  });
  keepFresh(() => (consent.checked = localStorage.getItem(CONSENT) !== null));

  return card(
    '以此账号进入',
    buttons(...accountKeys.map(accountButton)),
    labelled('已同意用户协议', consent),
    buttons(button('清除登录', signOut), button('恢复到刚安装', reinstall)),
  );
}
