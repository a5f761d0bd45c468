import { readdirSync } from 'node:fs';
import path from 'node:path';

import { type Figure, type Measure, openBench } from '../bench/support/bench';
import { requireChromium } from './tools/chromium';

const FOLDER = path.resolve('bench/figures');

function rowOf({ name, value, unit = '', atMost, detail = '' }: Figure) {
  const withUnit = (number: number) => `${Number(number.toFixed(2))} ${unit}`.trim();
  if (atMost === undefined) return [name, withUnit(value), '', '', detail];
  return [name, withUnit(value), `at most ${withUnit(atMost)}`, value <= atMost ? 'met' : 'MISSED', detail];
}

function printTable(rows: string[][]) {
  const widthOf = (column: number) => Math.max(...rows.map((row) => row[column]?.length ?? 0));
  for (const row of rows)
    console.log(
      row
        .map((cell, column) => cell.padEnd(widthOf(column)))
        .join('   ')
        .trimEnd(),
    );
}

/** Measures the named files of bench/figures, or all, one after the other. A missed goal is no failure. */
export default async function bench(chosen: string[]) {
  const all = readdirSync(FOLDER).map((file) => path.parse(file).name);
  if (!chosen.every((name) => all.includes(name)))
    throw new Error(`There are figures for: ${all.join(', ')}.`);

  requireChromium();
  const { bench: tools, closePhones, close } = await openBench();
  const rows = [['What', 'Figure', 'Goal', '', '']];
  for (const name of chosen.length > 0 ? chosen : all) {
    console.log(`Measuring ${name}…`);
    try {
      const measure: Measure = require(path.join(FOLDER, name)).default;
      rows.push(...(await measure(tools)).map(rowOf));
      await closePhones();
    } catch (error) {
      console.error(error);
      rows.push([name, '', '', 'FAILED']);
      process.exitCode = 1;
      await closePhones().catch(console.error);
    }
  }
  await close();
  console.log();
  printTable(rows);
}
