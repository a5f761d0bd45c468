import { loadCode } from '../loadCode';

export type MediaSource = 'images' | 'videos' | 'camera';

export async function chooseFile(source: MediaSource): Promise<string | undefined> {
  const picker = await loadCode(() => import('expo-image-picker'));
  if (source === 'camera') {
    const { granted } = await picker.requestCameraPermissionsAsync();
    if (!granted) return undefined;
  }
  const { assets } =
    source === 'camera'
      ? await picker.launchCameraAsync({ mediaTypes: 'images', quality: 1 })
      : await picker.launchImageLibraryAsync({
          mediaTypes: source,
          quality: 1,
          // JPEG in place of an iPhone's HEIC, which older Android phones cannot show.
          preferredAssetRepresentationMode: picker.UIImagePickerPreferredAssetRepresentationMode.Compatible,
        });
  return assets?.[0]?.uri;
}
