import { Linking } from 'react-native';

/** Whether some app on the phone takes this address or scheme. */
export const canOpenExternal = (address: string): Promise<boolean> =>
  Linking.canOpenURL(address).catch(() => false);

/** Hands an address or scheme to another app; false when none takes it. */
export const openExternal = (address: string): Promise<boolean> =>
  Linking.openURL(address).then(
    () => true,
    () => false,
  );
