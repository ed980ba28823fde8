import { CameraView } from 'expo-camera';
import { useImperativeHandle, useRef, type Ref } from 'react';
import { StyleSheet } from 'react-native';

export type FlashMode = 'auto' | 'on' | 'off';

export interface DocumentCameraHandle {
  /** The file of the picture taken. */
  takePhoto(): Promise<string>;
}

/** What the live picture shows; nothing where the camera's pictures can't be read while it runs. */
export type Guidance = 'searching' | 'found' | undefined;

export interface DocumentCameraProps {
  ref?: Ref<DocumentCameraHandle>;
  flash: FlashMode;
  onReady(): void;
  /** There is no camera, or another app has it. */
  onUnavailable(): void;
  /** Phones keep the live picture to themselves: they look for the document once it's taken. */
  onUserGuidance(guidance: Guidance): void;
  /** Marks a document that was found. */
  overlayColor: string;
}

/** The live picture of the camera at the back, filling its place. */
export function DocumentCamera({ ref, flash, onReady, onUnavailable }: DocumentCameraProps) {
  const camera = useRef<CameraView>(null);
  useImperativeHandle(ref, () => ({
    async takePhoto() {
      const picture = await camera.current?.takePictureAsync({ quality: 0.9 });
      if (!picture) throw new Error('The camera took no picture');
      return picture.uri;
    },
  }));
  return (
    <CameraView
      ref={camera}
      facing="back"
      flash={flash}
      onCameraReady={onReady}
      onMountError={onUnavailable}
      style={StyleSheet.absoluteFill}
    />
  );
}
