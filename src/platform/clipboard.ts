import { getStringAsync, setStringAsync } from 'expo-clipboard';

import { delay } from '@/base/delay';

import { phone } from './phone';

/** False when the system refuses. */
export const copyText = (text: string): Promise<boolean> => setStringAsync(text).catch(() => false);

const readText = () => getStringAsync().catch(() => '');

/** Empty when nothing is copied or the member does not let us read it. */
export async function copiedText(): Promise<string> {
  const text = await readText();
  if (text || phone.isIos) return text;
  // Android shows the clipboard only to the app that has the focus, which comes a little after the return to it.
  await delay(500);
  return readText();
}
