import { Camera, CameraView, scanFromURLAsync } from 'expo-camera';
import { StyleSheet } from 'react-native';

import { fileAddress } from '../files/paths';
import { loadCode } from '../loadCode';

export async function requestPermission(): Promise<boolean> {
  const { granted } = await Camera.requestCameraPermissionsAsync();
  return granted;
}

export async function readPicture(file: string): Promise<string | undefined> {
  const address = fileAddress(file);
  try {
    return (await scanFromURLAsync(address, ['qr']))[0]?.data;
  } catch {
    // An Android phone without Google's store has no reader for pictures.
    return (await loadCode(() => import('./readInScript'))).readInScript(address);
  }
}

export function Viewfinder({ onRead }: { onRead: (text: string) => void }) {
  return (
    <CameraView
      style={StyleSheet.absoluteFill}
      barcodeScannerSettings={{ barcodeTypes: ['qr'] }}
      onBarcodeScanned={({ data }) => {
        if (data) onRead(data);
      }}
    />
  );
}
