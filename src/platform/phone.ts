import { Platform } from 'react-native';

let manners = Platform.OS;

/** Which phone this is. Ask here, never `Platform`: a browser is neither, and plays one of the two. */
export const phone = {
  get isIos() {
    return manners === 'ios';
  },
  get isAndroid() {
    return manners !== 'ios';
  },
  /** There, even an app's own folder needs the member's permission. */
  get isBeforeAndroid10() {
    return phone.isAndroid && Number(Platform.Version) < 29;
  },
};

/** For the host's stand-in, in the preview and in tests. */
export function playPhone(system: 'android' | 'ios') {
  manners = system;
}
