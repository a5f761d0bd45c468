/*
 * Plays steps from the command line against the app in a headless phone-sized page and saves a
 * picture of where they lead. The `steps` table serves twice: its keys become the options that the
 * parser accepts, and its functions are what those options do. `readArguments` turns the command
 * line into a plan before anything slow begins, so a mistyped account ends the run at once. `shot`
 * then brings up the bundler, the browser and the preview, in that order of need, and carries out
 * the plan. A failing step ends the plan but not the run: the picture is still taken, and the exit
 * code tells of the failure.
 */
import path from 'node:path';
import { parseArgs } from 'node:util';

import { chromium } from '@playwright/test';

import type { HostedScreenName } from '@/platform/host';
import { accountKeys, DEFAULT_ACCOUNT, isAccountKey } from '@preview/accounts';
import { isTroubleKind, troubleLabels } from '@preview/backend/frame/troubles';
import { startPreview } from '@preview/server';

import { type App, driveApp, type StartOptions } from '../e2e/support/app';
import { isDirection } from '../e2e/support/touch';
import { launchOptions, phoneWindow, requireChromium } from './tools/chromium';
import { keptMetro } from './tools/keptMetro';

const USAGE = `npm run shot -- <page address> [options] [steps]

Options
  --as <account>          ${accountKeys.join(', ')}, or none for a first start (${DEFAULT_ACCOUNT})
  --ios                   with the manners of iOS
  --host <JSON>           settings of the host's stand-in
  --stored <JSON>         keys and values that the device has stored
  --height <pixels>       a taller window, to see a long page whole
  --out <file>            where the picture goes (shots/)
Steps, taken in their order. The first two, at the head of the list, act before the app starts.
  --trouble <kind[:path]> ${Object.keys(troubleLabels).join(', ')}
  --switch <name>         turns one of the backend's switches on
  --tap <text or label>   or a place, as in 195,400
  --hold <text or label>  a long press
  --type <text>           into the text box that was tapped, else the first
  --scroll <pixels>
  --swipe <direction>     left, right, up, down (which pulls down)
  --hosted <Name[?a=1]>   has the host show a screen
  --back                  the back key
  --wait <milliseconds>
  --snap <file>           a picture on the way`;

/** A text and what follows its first `mark`. */
function splitAt(mark: string, text: string) {
  // Joining the rest again keeps later marks: "a:b:c" at ":" gives "a" and "b:c". Without the mark
  // the second part is an empty string.
  const [head = '', ...rest] = text.split(mark);
  return [head, rest.join(mark)] as const;
}

type Step = (app: App, value: string) => unknown;

/**
 * `satisfies` checks the entries against Step but keeps their exact keys, from which StepName is
 * made.
 */
const steps = {
  trouble(app, value) {
    const [kind, where] = splitAt(':', value);
    if (!isTroubleKind(kind)) throw new Error(`There is no trouble "${kind}".`);
    app.backend.troubles.set(kind, { path: where });
  },
  switch: (app, name) => app.backend.switches.set(name),
  tap(app, value) {
    // "195,400" gives x "195" and y "400". Anything else, even "195, 400" with its space, leaves x
    // undefined and is looked up as a text or label. A place at x 0 still counts, because "0" is a
    // string and so truthy.
    const [, x, y] = /^(\d+),(\d+)$/.exec(value) ?? [];
    return x ? app.tapAt({ x: Number(x), y: Number(y) }) : app.tap(value);
  },
  hold: async (app, words) => app.longPress(await app.reachable(words)),
  async type({ page }, text) {
    // A tap before this step leaves its box focused, and the text must go there; the first box is
    // the fallback.
    const isTyping = await page.locator('input:focus, textarea:focus').count();
    if (!isTyping) await page.getByRole('textbox').first().focus();
    await page.keyboard.insertText(text);
  },
  scroll: (app, pixels) => app.scroll(Number(pixels)),
  swipe(app, direction) {
    if (!isDirection(direction)) throw new Error(`"${direction}" is no direction.`);
    return app.swipe(direction);
  },
  hosted(app, value) {
    const [name, query] = splitAt('?', value);
    return app.host.showScreen(name as HostedScreenName, Object.fromEntries(new URLSearchParams(query)));
  },
  back: (app) => app.host.pressBackKey(),
  wait: (app, ms) => app.page.waitForTimeout(Number(ms)),
  async snap(app, file) {
    await app.page.screenshot({ path: file });
    console.log(path.resolve(file));
  },
} satisfies Record<string, Step>;

type StepName = keyof typeof steps;

const isStep = (name: string): name is StepName => Object.hasOwn(steps, name);

const BEFORE_START: StepName[] = ['trouble', 'switch'];
/** After these, waiting for the page to settle would only let a toast go by. */
const WITHOUT_SETTLING: StepName[] = [...BEFORE_START, 'wait', 'snap'];

function readArguments(args: string[]) {
  const text = { type: 'string' } as const;
  const flag = { type: 'boolean' } as const;
  // A step's name becomes an option that takes a string. `back` comes again after the spread, as a
  // flag, since it has no value.
  const stepOptions = Object.fromEntries(Object.keys(steps).map((name) => [name, text]));
  // `values` holds the last of a repeated option, while `tokens` keeps them all in the order
  // typed, which the plan below depends on.
  const { values, positionals, tokens } = parseArgs({
    args,
    options: {
      ...stepOptions,
      back: flag,
      as: text,
      ios: flag,
      host: text,
      stored: text,
      height: text,
      out: text,
    },
    allowPositionals: true,
    tokens: true,
  });
  const [address] = positionals;
  const { as = DEFAULT_ACCOUNT, ios, host = '{}', stored = '{}', height } = values;
  if (!address || (as !== 'none' && !isAccountKey(as))) throw new Error(USAGE);

  // "/pages/home/index?id=5" becomes "home-index-id-5". An address with no word left after "pages"
  // becomes "app".
  const name =
    address
      .replace(/^\/?pages/, '')
      .match(/\w+/g)
      ?.join('-')
      .slice(0, 80) ?? 'app';
  return {
    address,
    start: { as, ios, host: JSON.parse(host), stored: JSON.parse(stored) } satisfies StartOptions,
    viewport: { ...phoneWindow.viewport, height: Number(height ?? phoneWindow.viewport.height) },
    out: values.out ?? `shots/${name}.png`,
    planned: tokens.flatMap((token) =>
      token.kind === 'option' && isStep(token.name)
        ? { name: token.name, take: steps[token.name] as Step, value: token.value ?? '' }
        : [],
    ),
  };
}

export default async function shot(args: string[]) {
  const { address, start, viewport, out, planned } = readArguments(args);
  requireChromium();
  const [metroPort, browser] = await Promise.all([keptMetro(), chromium.launch(launchOptions())]);
  const preview = await startPreview({ metroPort });
  const page = await browser.newPage({ ...phoneWindow, viewport, deviceScaleFactor: 2 });
  page.setDefaultTimeout(8000);
  const app = await driveApp(page, preview);

  async function takeSteps() {
    // The early steps are the unbroken run at the head. With trouble, tap, trouble, `firstLate` is
    // 1, so the second trouble acts on the running app. With early steps alone it is -1, and all
    // of them come before the start.
    const firstLate = planned.findIndex(({ name }) => !BEFORE_START.includes(name));
    const early = firstLate < 0 ? planned : planned.slice(0, firstLate);
    for (const { take, value } of early) await take(app, value);
    await app.start(address, start);
    await app.settled();
    for (const { name, take, value } of planned.slice(early.length)) {
      await take(app, value);
      if (!WITHOUT_SETTLING.includes(name)) await app.settled();
    }
  }

  // Catching here lets the picture show the page as the failing step left it, and lets the browser
  // and the preview still be closed below.
  const failure = await takeSteps().catch((error: Error) => error.message);
  // The set prints a message once when the app and the failed step report the same one; after a
  // good run `failure` is undefined and skipped.
  for (const error of new Set([...app.errors(), failure])) if (error) console.error(`Error: ${error}\n`);
  for (const operation of preview.backend.missing) console.log(`The backend has no handler for ${operation}`);
  await steps.snap(app, out);

  await browser.close();
  preview.close();
  process.exitCode = failure || app.errors().length > 0 ? 1 : 0;
}
