// One bundler for a checkout, kept between commands so that a picture or a journey takes seconds.
import { spawn } from 'node:child_process';
import { mkdirSync, openSync, readFileSync, rmSync, statSync, utimesSync, writeFileSync } from 'node:fs';
import { setTimeout as sleep } from 'node:timers/promises';

import { freePort, metroAnswers, spawnMetro, withoutSettings } from './expo';

/** Says where the bundler is. Creating it is the lock, and its time of change is the last use. */
const NOTE = '.cache/metro.json';
const LOG = '.cache/metro.log';
const IDLE_LIMIT = 15 * 60_000;
const START_LIMIT = 120_000;

/** The bundler reads these only when it starts. */
const SETTINGS = ['app.json', 'babel.config.js', 'metro.config.js', 'tsconfig.json'];

const changedAt = (file: string) => statSync(file, { throwIfNoEntry: false })?.mtimeMs ?? 0;

function livingKeeper(): { pid: number; port: number } | undefined {
  try {
    const note = JSON.parse(readFileSync(NOTE, 'utf8'));
    process.kill(note.pid, 0);
    return note;
  } catch {
    return undefined;
  }
}

function spawnKeeper() {
  const log = openSync(LOG, 'a');
  const keeper = spawn(process.execPath, ['--require', 'tsx/cjs', __filename], {
    detached: true,
    stdio: ['ignore', log, log],
  });
  keeper.unref();
  return keeper;
}

/** The port of this checkout's bundler, which is started if none runs. It stays while the caller lives. */
export async function keptMetro() {
  mkdirSync('.cache', { recursive: true });
  const giveUpAt = Date.now() + START_LIMIT;
  const ours = livingKeeper() ? undefined : spawnKeeper();
  while (Date.now() < giveUpAt) {
    const keeper = livingKeeper();
    if (keeper && (await metroAnswers(keeper.port))) {
      markUse();
      setInterval(markUse, 60_000).unref();
      return keeper.port;
    }
    if (!keeper && !ours) return keptMetro();
    if (!keeper && ours?.exitCode !== null) break;
    await sleep(200);
  }
  throw new Error(`The bundler did not start: see ${LOG}, and delete ${NOTE} to start another.`);
}

function markUse() {
  if (livingKeeper()) utimesSync(NOTE, new Date(), new Date());
}

async function keep() {
  const port = await freePort();
  if (livingKeeper()) return;
  const startedAt = Date.now();
  // A note that is a moment old may still be being written by another keeper.
  if (changedAt(NOTE) > 0 && startedAt - changedAt(NOTE) < 1000) await sleep(1000);
  if (changedAt(NOTE) > 0 && !livingKeeper()) rmSync(NOTE, { force: true });
  writeFileSync(NOTE, JSON.stringify({ pid: process.pid, port }), { flag: 'wx' });
  writeFileSync(LOG, '');

  const metro = spawnMetro(port, withoutSettings());
  const isOurs = () => livingKeeper()?.pid === process.pid;
  function end() {
    if (isOurs()) rmSync(NOTE);
    metro.kill();
    process.exit();
  }
  metro.on('exit', end);
  process.on('SIGTERM', end);
  setInterval(() => {
    const isIdle = Date.now() - changedAt(NOTE) > IDLE_LIMIT;
    if (!isOurs() || isIdle || SETTINGS.some((file) => changedAt(file) > startedAt)) end();
  }, 1000);
}

if (require.main === module) void keep();
