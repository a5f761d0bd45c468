import { getStringAsync, setStringAsync } from 'expo-clipboard';

/** False when the system refuses. */
export const copyText = (text: string): Promise<boolean> => setStringAsync(text).catch(() => false);

/** Empty when nothing is copied or the member does not let us read it. */
export const copiedText = (): Promise<string> => getStringAsync().catch(() => '');
