import { spawn, type StdioOptions } from 'node:child_process';
import { once } from 'node:events';
import { createServer, type AddressInfo } from 'node:net';
import { setTimeout as sleep } from 'node:timers/promises';

type Environment = Record<string, string>;

/** Checks, pictures and measurements talk to the stand-ins, whatever is set for a release. */
export const withoutSettings = (): Environment => {
  const settings = Object.keys(process.env).filter((name) => name.startsWith('EXPO_PUBLIC_'));
  return { EXPO_NO_DOTENV: '1', ...Object.fromEntries(settings.map((name) => [name, ''])) };
};

function spawnExpo(args: string[], environment: Environment, stdio: StdioOptions) {
  return spawn(process.execPath, [require.resolve('expo/bin/cli'), ...args], {
    stdio,
    env: {
      ...process.env,
      EXPO_OFFLINE: '1',
      EXPO_NO_TELEMETRY: '1',
      EXPO_NO_TYPESCRIPT_SETUP: '1',
      EXPO_UNSTABLE_HEADLESS: '1',
      ...environment,
    },
  });
}

/** Runs one of Expo's commands to its end. What it says is shown only when it fails. */
export async function runExpo(args: string[], environment: Environment = {}) {
  const expo = spawnExpo(args, environment, 'pipe');
  let said = '';
  for (const stream of [expo.stdout, expo.stderr]) stream?.on('data', (text) => (said += text));
  const [status] = await once(expo, 'close');
  if (status !== 0) throw new Error(said);
}

export async function freePort() {
  const probe = createServer().listen(0, '127.0.0.1');
  await once(probe, 'listening');
  const { port } = probe.address() as AddressInfo;
  await once(probe.close(), 'close');
  return port;
}

/** The bundler as a server that follows the files. Expo stops following them when it finds `CI` set. */
export const spawnMetro = (port: number, environment: Environment = {}) =>
  spawnExpo(['start', '--localhost', '--port', String(port)], { ...environment, CI: '0' }, [
    'ignore',
    'inherit',
    'inherit',
  ]);

export const metroAnswers = (port: number) =>
  fetch(`http://127.0.0.1:${port}/status`).then(
    (response) => response.ok,
    () => false,
  );

export async function startMetro() {
  const port = await freePort();
  const metro = spawnMetro(port);
  process.on('exit', () => metro.kill());
  while (!(await metroAnswers(port))) {
    if (metro.exitCode !== null) throw new Error('The bundler did not start.');
    await sleep(200);
  }
  return port;
}
