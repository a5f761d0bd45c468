import type { Script } from 'node:vm';

import { settings } from '@/base/settings';

import type { Phone as System } from '../scripts/tools/bundles';
import { releaseScript } from './bundle';
import { createPhone, type Phone } from './phone';
import { isNamed, isTextBox, type NativeView } from './views';
import { type Visit, visits } from './visits';

const HOME = '/pages/tabbar/home';
const FAILURE_VIEW = '没有加载出来，检查一下网络';
/** In the phone's own time: enough for a page to slide in, load its data and draw it. */
const SETTLE_MS = 1500;
const LINES_OF_A_FAULT = 4;

async function startApp(system: System, bundle: Script) {
  const phone = await createPhone(system);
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

async function makeVisit({ open, path, taps }: Visit, phone: Phone) {
  const { renderer, faults } = phone;
  // The tabs stay in the tree beneath whatever is opened.
  const before = new Set(renderer.views().map(({ tag }) => tag));
  const newViews = () => renderer.views().filter(({ tag }) => !before.has(tag));

  open(phone);
  await phone.wait(SETTLE_MS);
  if (path ? !renderer.hasDrawn(`page:${path}`) : newViews().length === 0) faults.push('it was not drawn');

  for (const words of taps) {
    const target = newViews().findLast((view) => isNamed(view, words));
    if (!target) throw new Error(`There is no "${words}" to tap.`);
    await phone.tap(target);
    await phone.wait(SETTLE_MS);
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
}

function describe(place: string, faults: string[]) {
  const lines = [...new Set(faults)].flatMap((fault) => fault.split('\n').slice(0, LINES_OF_A_FAULT));
  return [`FAILED ${place}`, ...lines].join('\n  ');
}

/** Opens every chosen page and hosted screen in the release bundle of `system`. Throws if any has a fault. */
export async function checkOnPhone(system: System) {
  const bundle = await releaseScript(system);
  let phone = await startApp(system, bundle);
  let failed = 0;

  for (const visit of visits) {
    const { faults } = phone;
    await makeVisit(visit, phone).catch((error) => faults.push(String(error)));
    if (faults.length === 0) continue;
    failed++;
    console.log(describe(`${system}: ${visit.name}`, faults));
    // What a fault leaves behind must not be blamed on the next page.
    phone = await startApp(system, bundle);
  }

  const summary = `${system}: ${visits.length - failed} openings passed, ${failed} failed`;
  if (failed > 0) throw new Error(summary);
  console.log(summary);
}
