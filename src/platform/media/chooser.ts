/*
 * Opens the phone's album or camera and gives the address of the first file chosen. The picker's
 * code is loaded on demand, and the camera opens only once access has been granted; a refusal ends
 * in `undefined`, as a cancel does.
 */
import { askAccess } from '../access';
import { loadCode } from '../loadCode';

export type MediaSource = 'images' | 'videos' | 'camera';

export async function chooseFile(source: MediaSource): Promise<string | undefined> {
  const picker = await loadCode(() => import('expo-image-picker'));
  const camera = { get: picker.getCameraPermissionsAsync, request: picker.requestCameraPermissionsAsync };
  if (source === 'camera' && !(await askAccess('相机', camera))) return undefined;
  const { assets } =
    source === 'camera'
      ? await picker.launchCameraAsync({ mediaTypes: 'images', quality: 1 })
      : await picker.launchImageLibraryAsync({
          mediaTypes: source,
          quality: 1,
          // JPEG in place of an iPhone's HEIC, which older Android phones cannot show.
          preferredAssetRepresentationMode: picker.UIImagePickerPreferredAssetRepresentationMode.Compatible,
        });
  // A cancelled picker reports `assets` as null.
  return assets?.[0]?.uri;
}
