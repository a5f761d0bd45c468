/*
 * Runs the project's checks as npm scripts and ends with one sum of passed and failed tests. The
 * lanes run side by side, and the steps within a lane one after another. A step's output is held
 * back and printed if it fails, so parallel steps do not mix their lines. Reports and bundles go
 * to a scratch folder that is removed on exit.
 */
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { existsSync, mkdirSync, mkdtempSync, readFileSync, rmSync } from 'node:fs';
import path from 'node:path';

import { requireChromium } from './tools/chromium';

interface Count {
  passed: number;
  failed: number;
}

interface Step {
  /** Its script is `test:<name>`. */
  name: string;
  args?: string[];
  /** For a step that runs tests of its own. Any other counts as one test. */
  count?: () => Count | undefined;
}

const readJson = (file: string) => (existsSync(file) ? JSON.parse(readFileSync(file, 'utf8')) : undefined);

/**
 * A suite that breaks while loading has no tests to count as failed, so it is added as a failure
 * itself. Without a report the step's exit status decides.
 */
function jestCount(file: string) {
  const report = readJson(file);
  if (!report) return undefined;
  return { passed: report.numPassedTests, failed: report.numFailedTests + report.numRuntimeErrorTestSuites };
}

function playwrightCount(file: string) {
  const report = readJson(file);
  if (!report) return undefined;
  return { passed: report.stats.expected, failed: report.stats.unexpected + report.errors.length };
}

async function runStep({ name, args = [], count }: Step): Promise<Count> {
  const startedAt = Date.now();
  const step = spawn(['npm run --silent', `test:${name}`, '--', ...args].join(' '), { shell: true });
  let said = '';
  for (const stream of [step.stdout, step.stderr]) stream.on('data', (text) => (said += text));
  const [status] = await once(step, 'close');

  const isOk = status === 0;
  const tests = count?.();
  const seconds = Math.round((Date.now() - startedAt) / 1000);
  if (!isOk) console.log(`\n${said.trim()}\n`);
  const amount = tests ? `, ${tests.passed + tests.failed} tests` : '';
  console.log(`${isOk ? 'ok    ' : 'FAILED'} test:${name} (${seconds} s${amount})`);
  // A step without a report counts as one test, passed or failed. A step that exits badly though
  // its 12 tests passed gives 12 passed and 1 failed, so the failure cannot vanish from the sum.
  return { passed: tests?.passed ?? Number(isOk), failed: Math.max(tests?.failed ?? 0, Number(!isOk)) };
}

/** Each step needs the one before it: after a failure the rest is left out. */
async function runInOrder(steps: Step[]) {
  const counts: Count[] = [];
  for (const step of steps) {
    // A step left out adds no count, but the failure before it stays in `counts` and stops the
    // later ones too.
    if (counts.some(({ failed }) => failed > 0)) console.log(`left out test:${step.name}`);
    else counts.push(await runStep(step));
  }
  return counts;
}

export default async function test() {
  requireChromium();
  mkdirSync('.cache', { recursive: true });
  const scratch = mkdtempSync('.cache/test-');
  process.on('exit', () => rmSync(scratch, { recursive: true, force: true }));
  const unitReport = `${scratch}/unit.json`;
  const journeyReport = `${scratch}/journeys.json`;
  // The steps inherit this environment. `checkedBundle` reads the folder from it, which is how the
  // journeys find their web export.
  process.env.CHECKED_BUNDLES = scratch;
  process.env.PLAYWRIGHT_JSON_OUTPUT_FILE = path.resolve(journeyReport);

  const lanes: Step[][] = [
    [{ name: 'format' }],
    [{ name: 'types' }],
    [{ name: 'lint' }],
    [{ name: 'unused' }],
    [{ name: 'unit', args: ['--json', `--outputFile=${unitReport}`], count: () => jestCount(unitReport) }],
    [{ name: 'android' }],
    [{ name: 'ios' }],
    [
      { name: 'web' },
      { name: 'journeys', args: ['--reporter=dot,json'], count: () => playwrightCount(journeyReport) },
    ],
  ];
  const counts = (await Promise.all(lanes.map(runInOrder))).flat();

  const total = (kind: keyof Count) => counts.reduce((sum, count) => sum + count[kind], 0);
  console.log(`${total('passed')} passed, ${total('failed')} failed`);
  process.exitCode = total('failed') > 0 ? 1 : 0;
}
