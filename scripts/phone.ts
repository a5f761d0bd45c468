import { checkOnPhone } from '../phone/check';
import { PHONES } from './tools/bundles';

/** Runs the release bundles of the named systems, or of both, without compiling them to bytecode. */
export default async function phone(named: string[]) {
  const systems = PHONES.filter((system) => named.length === 0 || named.includes(system));
  if (systems.length < named.length) throw new Error(`The systems are ${PHONES.join(' and ')}.`);
  for (const system of systems) await checkOnPhone(system);
}
