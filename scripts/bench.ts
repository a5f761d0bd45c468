/*
 * Runs the benchmarks one by one, each with a bench opened for it alone, and gathers their figures
 * into one table printed at the end. A benchmark that throws or runs too long becomes a FAILED row
 * and sets the exit code, and the next one still runs.
 */
import { readdirSync } from 'node:fs';
import path from 'node:path';
import { setTimeout as sleep } from 'node:timers/promises';

import { type Figure, type Measure, createExports, openBench } from '../bench/support/bench';
import { requireChromium } from './tools/chromium';

const FOLDER = path.resolve('bench/figures');

const LIMIT_MINUTES = 10;

/**
 * A value of 12.5 ms with atMost 20 gives "12.5 ms", "at most 20 ms" and "met"; a value equal to
 * the goal meets it. Without a goal those two cells stay empty.
 */
function rowOf({ name, value, unit = '', atMost, detail = '' }: Figure) {
  const withUnit = (number: number) => `${Number(number.toFixed(2))} ${unit}`.trim();
  if (atMost === undefined) return [name, withUnit(value), '', '', detail];
  return [name, withUnit(value), `at most ${withUnit(atMost)}`, value <= atMost ? 'met' : 'MISSED', detail];
}

function printTable(rows: string[][]) {
  // A FAILED row has one cell fewer than the others, so a missing cell counts as width 0.
  const widthOf = (column: number) => Math.max(...rows.map((row) => row[column]?.length ?? 0));
  for (const row of rows)
    console.log(
      row
        .map((cell, column) => cell.padEnd(widthOf(column)))
        .join('   ')
        .trimEnd(),
    );
}

async function outOfTime(): Promise<never> {
  // Without a ref, the timers left over from finished measurements do not keep the process alive.
  await sleep(LIMIT_MINUTES * 60_000, undefined, { ref: false });
  throw new Error(`It was given up after ${LIMIT_MINUTES} minutes.`);
}

/** Measures the named files of bench/figures, or all, one after the other. A missed goal is no failure. */
export default async function bench(chosen: string[]) {
  const all = readdirSync(FOLDER).map((file) => path.parse(file).name);
  if (!chosen.every((name) => all.includes(name)))
    throw new Error(`There are figures for: ${all.join(', ')}.`);

  requireChromium();
  const exports = createExports();
  const rows = [['What', 'Figure', 'Goal', '', '']];
  for (const name of chosen.length > 0 ? chosen : all) {
    console.log(`Measuring ${name}…`);
    const { bench: tools, close } = await openBench(exports);
    try {
      const measure: Measure = require(path.join(FOLDER, name)).default;
      // The race only stops the waiting, not the measurement itself. Each file gets the full time
      // limit.
      const figures = await Promise.race([measure(tools), outOfTime()]);
      await close();
      rows.push(...figures.map(rowOf));
    } catch (error) {
      console.error(error);
      rows.push([name, '', '', 'FAILED']);
      process.exitCode = 1;
      // Closing may fail as well; that is logged, so the remaining files are still measured.
      await close().catch(console.error);
    }
  }
  console.log();
  printTable(rows);
  // What was given up may have left a server running.
  process.exit();
}
