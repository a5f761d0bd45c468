// The way into every command: `node scripts/run.mjs shot` runs scripts/shot.ts once there is all that it needs.
// This file runs before anything is installed, and on whatever Node there is.
import { spawnSync } from 'child_process';
import { existsSync, readFileSync } from 'fs';
import { createRequire } from 'module';
import { fileURLToPath } from 'url';

process.chdir(fileURLToPath(new URL('..', import.meta.url)));

const readJson = (file) => JSON.parse(readFileSync(file, 'utf8'));
const { engines, dependencies, devDependencies } = readJson('package.json');

const oldestNode = engines.node.replace('>=', '');
if (process.versions.node.localeCompare(oldestNode, 'en', { numeric: true }) < 0) {
  console.error(`Vesko needs Node ${oldestNode} or newer, and this is Node ${process.versions.node}.`);
  process.exit(1);
}

function isInstalled([name, version]) {
  const manifest = `node_modules/${name}/package.json`;
  return existsSync(manifest) && readJson(manifest).version === version;
}

if (!Object.entries({ ...dependencies, ...devDependencies }).every(isInstalled)) {
  console.log('Installing the packages…');
  const { status } = spawnSync('npm install --include=dev', { shell: true, stdio: 'inherit' });
  if (status !== 0) process.exit(1);
}

const require = createRequire(import.meta.url);
require('tsx/cjs');

const [command, ...args] = process.argv.slice(2);
require(`./${command}.ts`)
  .default(args)
  .catch((error) => {
    console.error(error.message);
    process.exit(1);
  });
