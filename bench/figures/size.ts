/*
 * Reports the size of the phone bytecode and of the web build's start scripts. The three figures
 * are made at the same time, and they carry no limit.
 */
import { readFileSync, statSync } from 'node:fs';
import path from 'node:path';
import { gzipSync } from 'node:zlib';

import { bundleForPhone, type Phone } from '../../scripts/tools/bundles';
import type { Figure, Measure } from '../support/bench';

/**
 * A kB is 1,000 bytes here, rounded to a whole number: 1,499 bytes give 1.
 */
const kB = (bytes: number) => Math.round(bytes / 1000);

async function bytecode(phone: Phone, scratch: string): Promise<Figure> {
  const file = await bundleForPhone(phone, path.join(scratch, phone));
  return { name: `Bytecode for ${phone}`, value: kB(statSync(file).size), unit: 'kB' };
}

function startScripts(folder: string): Figure {
  const tags = readFileSync(path.join(folder, 'index.html'), 'utf8').matchAll(/<script src="([^"]+)"/g);
  // The addresses are appended to the folder as they stand, so they need their leading slash. The
  // files are joined first and then compressed as one.
  const code = Buffer.concat([...tags].map(([, address]) => readFileSync(folder + address)));
  const detail = `${kB(code.length)} kB unpacked`;
  return {
    name: "The web build's start chunk, gzipped",
    value: kB(gzipSync(code).length),
    unit: 'kB',
    detail,
  };
}

const measure: Measure = ({ scratch, exported }) =>
  Promise.all([bytecode('android', scratch), bytecode('ios', scratch), exported('app').then(startScripts)]);

export default measure;
