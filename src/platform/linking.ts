import { Linking } from 'react-native';

import { endHandOvers, mayHandOver } from './handOver';

/** Whether some app on the phone takes this address or scheme. */
export const canOpenExternal = (address: string): Promise<boolean> =>
  Linking.canOpenURL(address).catch(() => false);

/** Hands an address or scheme to another app; false when none takes it. */
export async function openExternal(address: string): Promise<boolean> {
  if (!mayHandOver('link')) return true;
  return Linking.openURL(address).then(
    () => true,
    () => {
      endHandOvers();
      return false;
    },
  );
}
