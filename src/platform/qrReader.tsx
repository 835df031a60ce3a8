import { Camera, CameraView } from 'expo-camera';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

/** "blocked": the phone no longer asks, only its settings can give the permission. */
export type CameraAccess = 'held' | 'refused' | 'blocked';

export type QrReaderProps = {
  /** Gets the text of a code, again and again while it is in sight. */
  onRead: (text: string) => void;
  /**
   * Drawn over the camera's picture. A browser without a camera hands it `choosePicture`, which reads a chosen
   * picture instead and answers false when that holds no code.
   */
  children: (choosePicture?: () => Promise<boolean>) => ReactNode;
};

export async function askForCamera(): Promise<CameraAccess> {
  const known = await Camera.getCameraPermissionsAsync();
  if (known.granted || (await Camera.requestCameraPermissionsAsync()).granted) return 'held';
  return known.canAskAgain ? 'refused' : 'blocked';
}

/** The back camera, filling its parent. */
export function QrReader({ onRead, children }: QrReaderProps) {
  return (
    <View style={styles.fill}>
      <CameraView
        facing="back"
        barcodeScannerSettings={{ barcodeTypes: ['qr'] }}
        onBarcodeScanned={({ data }) => onRead(data)}
        style={StyleSheet.absoluteFill}
      />
      {children()}
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
