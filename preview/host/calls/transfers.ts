/*
 * Carries out the app's uploads and downloads with `fetch` and reports their progress by events.
 * Both run through `inSteps`, which plays the progress first, then makes the real request, and
 * reports 1 only when that has succeeded. The setting `nextTransfer` can make one transfer fail or
 * stall before its request is made.
 */
import { keepTemporaryBlob } from '@/platform/files/browserDisk';
import { isLocalFile } from '@/platform/files/paths';

import type { PlayedPhone } from '../types';

type Texts = Record<string, string>;

/**
 * The query goes first, since it may itself contain a slash: `/a/b.png?from=x/y` gives `b.png`,
 * where the other order would give `y`.
 */
const fileName = (address: string) => address.replace(/\?.*/, '').replace(/.*\//, '');

/**
 * `fetch` resolves even for a status such as 401, so the refusal has to be turned into an error
 * here.
 */
async function fetchAccepted(address: string, request: RequestInit) {
  const response = await fetch(address, request);
  if (!response.ok) throw new Error(`The transfer was refused with status ${response.status}`);
  return response;
}

export function transferCalls(phone: PlayedPhone) {
  const { memory } = phone;

  /** Reports in steps what is in truth one quick request. A failure or a stall comes half-way. */
  async function inSteps<T>(report: (done: number) => void, transfer: () => Promise<T>) {
    // Taken and reset before the first pause, so that a transfer started meanwhile does not meet
    // the same fate.
    const fate = memory.settings().nextTransfer;
    memory.set({ nextTransfer: 'succeeds' });
    for (const done of fate === 'succeeds' ? [0.25, 0.5, 0.75] : [0.25, 0.5]) {
      await phone.pause(phone.pace / 3);
      report(done);
    }
    // A promise that never settles keeps the caller waiting, as a dead connection would. No
    // request has been sent by then.
    if (fate === 'stalls') return new Promise<never>(() => {});
    if (fate === 'fails') throw new Error('The connection was lost');
    const result = await transfer();
    report(1);
    return result;
  }

  async function localFile(path: string) {
    const file = await phone.readFile(path);
    if (!file) throw new Error('There is no such file');
    return file;
  }

  return {
    uploadFile(address: string, headers: Texts, path: string, fileField: string, fields: Texts) {
      // For an upload, `url` in the event holds the local path, not the server's address.
      const report = (value: number) => phone.emit('EventProgressUpdate', { url: path, value });
      return inSteps(report, async () => {
        const body = new FormData();
        for (const [name, value] of Object.entries(fields)) body.append(name, value);
        body.append(fileField, await localFile(path), fileName(path));
        return (await fetchAccepted(address, { method: 'POST', headers, body })).json();
      });
    },

    // The two systems report differently. At the first step iOS gives the address with 0.25, while
    // Android gives the bare number 25, which does not say which download it belongs to.
    downloadFile(address: string, headers: Texts) {
      const report = (value: number) =>
        memory.settings().system === 'ios'
          ? phone.emit('EventProgressUpdate', { url: address, value })
          : phone.emit('downloadFileProgress', value * 100);
      return inSteps(report, async () => {
        // A local address is read from the phone itself, and the headers are then not used.
        const file = isLocalFile(address)
          ? await localFile(address)
          : await (await fetchAccepted(address, { headers })).blob();
        return { tempFilePath: await keepTemporaryBlob(fileName(address), file) };
      });
    },
  };
}
