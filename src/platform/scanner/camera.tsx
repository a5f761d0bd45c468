import { Camera, CameraView, scanFromURLAsync } from 'expo-camera';
import { StyleSheet } from 'react-native';

import { fileAddress } from '../files/paths';

export async function requestPermission(): Promise<boolean> {
  const { granted } = await Camera.requestCameraPermissionsAsync();
  return granted;
}

export async function readPicture(file: string): Promise<string | undefined> {
  const codes = await scanFromURLAsync(fileAddress(file), ['qr']);
  return codes[0]?.data;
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
