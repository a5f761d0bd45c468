import { Camera, CameraView, scanFromURLAsync } from 'expo-camera';
import { useRef } from 'react';
import { StyleSheet } from 'react-native';

import { askAccess } from '../access';
import { fileAddress } from '../files/paths';
import { loadCode } from '../loadCode';

export async function requestPermission(explains: boolean): Promise<boolean> {
  const { getCameraPermissionsAsync: get, requestCameraPermissionsAsync: request } = Camera;
  return explains ? !!(await askAccess('相机', { get, request })) : (await request()).granted;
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

export interface ReadyCamera {
  /** The new file's address. The picture is turned as the phone is held, even while the screen is locked. */
  takePicture(): Promise<string>;
}

export function PhotoViewfinder({ onReady }: { onReady: (camera: ReadyCamera) => void }) {
  const view = useRef<CameraView>(null);

  async function takePicture() {
    const picture = await view.current?.takePictureAsync({ quality: 1 });
    if (!picture) throw new Error('The camera is closed');
    return picture.uri;
  }

  // The library's `autofocus="on"` focuses once and locks; its default keeps focusing.
  return (
    <CameraView
      ref={view}
      style={StyleSheet.absoluteFill}
      facing="back"
      ratio="16:9"
      onCameraReady={() => onReady({ takePicture })}
    />
  );
}
