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
  /** Android's own count of its versions: 29 is Android 10. Infinity on an iPhone and in a browser. */
  get apiLevel() {
    return (phone.isAndroid && Number(Platform.Version)) || Infinity;
  },
};

/** For the host's stand-in, in the preview and in tests. */
export function playPhone(system: 'android' | 'ios') {
  manners = system;
}
