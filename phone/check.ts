import type { Script } from 'node:vm';

import { settings } from '@/base/settings';
import type { AccountKey } from '@preview/accounts';

import { sampleAddress } from '../e2e/support/samples';
import type { Phone as System } from '../scripts/tools/bundles';
import { releaseScript } from './bundle';
import { BACKEND_ORIGIN } from './modules/host';
import { createPhone, type Phone } from './phone';
import { scrollsByPage } from './scrollers';
import { flatten, isNamed, isPlayer, isText, isTextBox, type NativeView, wordsOf } from './views';
import { type Visit, visits } from './visits';

const HOME = '/pages/tabbar/home';
const FAILURE_VIEW = '没有加载出来，检查一下网络';
const STRAY_VALUE = /undefined|NaN|\[object |\[native code]/;
/** In the phone's own time: enough for a page to slide in, load its data and draw it. */
const SETTLE_MS = 1500;
const LINES_OF_A_FAULT = 4;

async function startApp(system: System, bundle: Script, account: AccountKey) {
  const phone = await createPhone(system, account);
  phone.load(bundle);
  phone.startRoot(settings.rootName);
  await phone.wait(SETTLE_MS);
  if (!phone.renderer.hasDrawn(`page:${HOME}`)) phone.faults.push('the home page was not drawn');
  if (phone.faults.length > 0) throw new Error(describe(`${system}: the start`, phone.faults));
  return phone;
}

/** A command that sets a box's text ends the pinyin that is being composed in it. */
async function typeInto(phone: Phone, box: NativeView) {
  // Every kind of box accepts a digit.
  const commands = await phone.type(box, '1');
  const name = box.props.accessibilityLabel ?? box.props.placeholder;
  if (commands.length > 0) phone.faults.push(`a keystroke sent ${commands.join(', ')} to the box "${name}"`);
}

async function makeVisit({ open, path, steps }: Visit, phone: Phone) {
  const { renderer, faults } = phone;
  // The tabs stay in the tree beneath whatever is opened.
  const before = new Set(renderer.views().map(({ tag }) => tag));
  const newViews = () => renderer.views().filter(({ tag }) => !before.has(tag));

  function named(words: string) {
    const view = newViews().findLast((each) => isNamed(each, words) || each.props.placeholder === words);
    if (!view) throw new Error(`Nothing on the screen reads "${words}".`);
    return view;
  }

  /** A swipe must lead to other words, and to the one player, if there is any. */
  async function swipe() {
    function look() {
      const scroller = newViews().findLast(scrollsByPage);
      if (!scroller) throw new Error('Nothing on the screen scrolls by the page.');
      const inSight = phone.inSight(scroller);
      const words = inSight.filter(isText).map(wordsOf).join(' ');
      return { scroller, words, players: flatten([scroller]).filter(isPlayer), inSight };
    }
    const before = look();
    phone.swipe(before.scroller);
    await phone.wait(SETTLE_MS);
    const { words, players, inSight } = look();
    if (!words || words === before.words) faults.push(`a swipe leads from "${before.words}" to "${words}"`);
    if (players.length !== before.players.length) faults.push(`a swipe leaves ${players.length} players`);
    if (!players.every((player) => inSight.includes(player))) faults.push('a video plays out of sight');
  }

  if (open) {
    open(phone);
    await phone.wait(SETTLE_MS);
  }
  for (const step of steps) {
    if (typeof step === 'string') await phone.tap(named(step));
    else if ('secondsAway' in step) phone.leaveFor(step.secondsAway * 1000);
    else if ('swipes' in step) for (let count = 0; count < step.swipes; count++) await swipe();
    else if ('toggle' in step) await phone.tap(named(step.toggle));
    else if ('box' in step) await phone.type(named(step.box), step.text);
    else phone.push(sampleAddress(step.open, BACKEND_ORIGIN));
    await phone.wait(SETTLE_MS);
  }
  if (path ? !renderer.hasDrawn(`page:${path}`) : newViews().length === 0) faults.push('it was not drawn');
  for (const words of newViews().filter(isText).map(wordsOf)) {
    if (STRAY_VALUE.test(words)) faults.push(`it shows "${words}"`);
  }

  for (const { tag } of newViews().filter(isTextBox)) {
    // Typing into one box may have changed or removed the next.
    const box = newViews().find((view) => view.tag === tag);
    if (box) await typeInto(phone, box);
  }
  if (renderer.views().some((view) => isNamed(view, FAILURE_VIEW))) faults.push('the failure view shows');

  while (phone.hostedScreens.closeTopmost());
  phone.push(HOME);
  await phone.wait(SETTLE_MS);
  // A page into whose boxes something was typed asks before a tab takes its place.
  const quit = renderer.views().find((view) => isNamed(view, '退出'));
  if (!quit) return;
  await phone.tap(quit);
  await phone.wait(SETTLE_MS);
}

function describe(place: string, faults: string[]) {
  const lines = [...new Set(faults)].flatMap((fault) => fault.split('\n').slice(0, LINES_OF_A_FAULT));
  return [`FAILED ${place}`, ...lines].join('\n  ');
}

/** Opens every chosen page and hosted screen in the release bundle of `system`. Throws if any has a fault. */
export async function checkOnPhone(system: System) {
  const bundle = await releaseScript(system);
  let running: { phone: Phone; account: AccountKey } | undefined;
  let failed = 0;

  for (const visit of visits) {
    const { account } = visit;
    if (running?.account !== account) running = { phone: await startApp(system, bundle, account), account };
    const { faults } = running.phone;
    await makeVisit(visit, running.phone).catch((error) => faults.push(String(error)));
    if (faults.length === 0) continue;
    failed++;
    console.log(describe(`${system}: ${visit.name}`, faults));
    // What a fault leaves behind must not be blamed on the next page.
    running = undefined;
  }

  const summary = `${system}: ${visits.length - failed} openings passed, ${failed} failed`;
  if (failed > 0) throw new Error(summary);
  console.log(summary);
}
