import { VE } from '@/platform/storage';

const KEY = 'isReadHint';

/** Whether the member has agreed to the terms on this device. A failed read counts as no. */
export const hasConsent = async () => Boolean(await VE.getStorage(KEY));

/** For the consent screen alone. Nothing takes it back. */
export const giveConsent = () => VE.setStorageSync(KEY, 1);
