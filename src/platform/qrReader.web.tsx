import jsQR from 'jsqr';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { pickPhoto } from './files';
import type { CameraAccess, QrReaderProps } from './qrReader';

export type { CameraAccess, QrReaderProps };

const LOOK_EVERY = 250;
const LONGEST_SIDE = 800;

const openCamera = async () => navigator.mediaDevices.getUserMedia({ video: { facingMode: 'environment' } });
const release = (camera: MediaStream) => camera.getTracks().forEach((track) => track.stop());

/** Only a refusal stands in the way: without a camera a picture can be chosen. */
export async function askForCamera(): Promise<CameraAccess> {
  try {
    release(await openCamera());
    return 'held';
  } catch (error) {
    return (error as Error).name === 'NotAllowedError' ? 'blocked' : 'held';
  }
}

function codeIn(picture: CanvasImageSource, fullWidth: number, fullHeight: number): string | undefined {
  if (!fullWidth || !fullHeight) return undefined;
  const scale = Math.min(1, LONGEST_SIDE / Math.max(fullWidth, fullHeight));
  const [width, height] = [Math.ceil(fullWidth * scale), Math.ceil(fullHeight * scale)];
  const canvas = new OffscreenCanvas(width, height).getContext('2d');
  if (!canvas) return undefined;
  canvas.drawImage(picture, 0, 0, width, height);
  return jsQR(canvas.getImageData(0, 0, width, height).data, width, height)?.data;
}

export function QrReader({ onRead, children }: QrReaderProps) {
  const video = useRef<HTMLVideoElement>(null);
  const [hasCamera, setHasCamera] = useState(true);

  const look = useEffectEvent(() => {
    const view = video.current;
    const text = view && codeIn(view, view.videoWidth, view.videoHeight);
    if (text) onRead(text);
  });
  useEffect(() => {
    const opened = openCamera();
    opened.then(
      (camera) => video.current && (video.current.srcObject = camera),
      () => setHasCamera(false),
    );
    const timer = setInterval(() => look(), LOOK_EVERY);
    return () => {
      clearInterval(timer);
      opened.then(release, () => {});
    };
  }, []);

  const choosePicture = async () => {
    const file = (await pickPhoto()).assets?.[0]?.file;
    if (!file) return true;
    const picture = await createImageBitmap(file).catch(() => undefined);
    const text = picture && codeIn(picture, picture.width, picture.height);
    if (text) onRead(text);
    return Boolean(text);
  };

  return (
    <View style={styles.fill}>
      <video
        ref={video}
        autoPlay
        muted
        playsInline
        style={{ position: 'absolute', width: '100%', height: '100%', objectFit: 'cover' }}
      />
      {children(hasCamera ? undefined : choosePicture)}
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
