import { CameraView } from 'expo-camera';
import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Polygon } from 'react-native-svg';

import { findDocument } from '#/common/imaging/findDocument';
import { fitted, type Quadrangle } from '#/common/imaging/quadrangle';

import type { DocumentCameraProps } from './DocumentCamera';
import { SCAN_SIDE } from './scannedImage';

const LOOK_EVERY_MS = 400;

/** A webcam preview that periodically looks for a document and outlines it. */
export function DocumentCamera({
  ref,
  flash,
  onReady,
  onUnavailable,
  onUserGuidance,
  overlayColor,
}: DocumentCameraProps) {
  const frame = useRef<View>(null);
  const camera = useRef<CameraView>(null);
  const [outline, setOutline] = useState<string>();
  useImperativeHandle(ref, () => ({
    async takePhoto() {
      const picture = await camera.current?.takePictureAsync({ quality: 0.9 });
      if (!picture) throw new Error('The camera took no picture');
      return picture.uri;
    },
  }));

  const findVideo = () => (frame.current as unknown as HTMLElement | null)?.querySelector('video');
  /** expo-camera reports "ready" before the video has a frame, so wait for the video as well. */
  const awaitPicture = () => {
    const video = findVideo();
    if (!video || video.readyState === video.HAVE_ENOUGH_DATA) onReady();
    else video.addEventListener('canplaythrough', onReady, { once: true });
  };

  const look = useEffectEvent(() => {
    const video = findVideo();
    if (!video?.videoWidth) return;
    // expo-camera mirrors webcams, which suits faces but makes a receipt unreadable.
    video.style.transform = 'none';
    const corners = findDocument(read(video));
    onUserGuidance(corners ? 'found' : 'searching');
    setOutline(corners && outlineOver(video, corners));
  });
  useEffect(() => {
    const looking = setInterval(look, LOOK_EVERY_MS);
    return () => clearInterval(looking);
  }, []);

  return (
    <View ref={frame} style={StyleSheet.absoluteFill}>
      <CameraView
        ref={camera}
        facing="back"
        flash={flash}
        onCameraReady={awaitPicture}
        onMountError={onUnavailable}
        style={StyleSheet.absoluteFill}
      />
      {outline && (
        <Svg width="100%" height="100%" style={StyleSheet.absoluteFill}>
          <Polygon points={outline} fill="none" stroke={overlayColor} strokeWidth={3} />
        </Svg>
      )}
    </View>
  );
}

function read(video: HTMLVideoElement): ImageData {
  const { videoWidth, videoHeight } = video;
  const { width, height } = fitted({ width: videoWidth, height: videoHeight }, SCAN_SIDE);
  const context = Object.assign(document.createElement('canvas'), { width, height }).getContext(
    '2d',
  );
  if (!context) throw new Error('The browser draws no pictures');
  context.drawImage(video, 0, 0, width, height);
  return context.getImageData(0, 0, width, height);
}

/** Maps the corners to view coordinates, allowing for the video being cropped to fill the view. */
function outlineOver(video: HTMLVideoElement, corners: Quadrangle): string {
  const { clientWidth, clientHeight, videoWidth, videoHeight } = video;
  const scale = Math.max(clientWidth / videoWidth, clientHeight / videoHeight);
  return corners
    .map(({ x, y }) => {
      const across = (x - 0.5) * videoWidth * scale + clientWidth / 2;
      return `${across},${(y - 0.5) * videoHeight * scale + clientHeight / 2}`;
    })
    .join(' ');
}
