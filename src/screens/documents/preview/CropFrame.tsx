import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';

import { isConvex, type Point, type Quadrangle, type Size } from '#/common/imaging/quadrangle';
import { getImageSize } from '#/platform/imageSize';
import { HandleLocation } from '#/services/http/FileClient';
import { Picture } from '#/ui/components/Picture';
import { colors } from '#/ui/theme/theme';

import { CornerHandle } from './CornerHandle';

const handles = [
  HandleLocation.topLeft,
  HandleLocation.topRight,
  HandleLocation.bottomRight,
  HandleLocation.bottomLeft,
];

interface Props {
  uri: string;
  corners: Quadrangle;
  onChange(corners: Quadrangle): void;
}

/** Shows the whole image under a crop frame that can be dragged into any convex quadrilateral. */
export function CropFrame({ uri, corners, onChange }: Props) {
  const [room, setRoom] = useState<Size>();
  const [image, setImage] = useState<Size>();
  useEffect(() => {
    let isCurrent = true;
    getImageSize(uri).then(
      (size) => isCurrent && setImage(size),
      () => {},
    );
    return () => {
      isCurrent = false;
    };
  }, [uri]);

  const move = (moved: number, to: Point) => {
    const next = corners.map((corner, index) => (index === moved ? to : corner));
    if (isConvex(next as unknown as Quadrangle)) onChange(next as unknown as Quadrangle);
  };

  return (
    <View
      style={styles.room}
      onLayout={({ nativeEvent: { layout } }) =>
        setRoom({ width: layout.width, height: layout.height })
      }
    >
      {room && image && (
        <FramedPicture {...{ uri, corners, move }} picture={fittedInto(room, image)} />
      )}
    </View>
  );
}

interface FramedPictureProps extends Pick<Props, 'uri' | 'corners'> {
  picture: Size;
  move(corner: number, to: Point): void;
}

function FramedPicture({ uri, corners, picture, move }: FramedPictureProps) {
  const { t } = useTranslation();
  const { width, height } = picture;
  const frame = `M${corners.map(({ x, y }) => `${x * width} ${y * height}`).join('L')}Z`;
  return (
    <View style={picture}>
      <Picture source={{ uri }} label="" style={picture} />
      <Svg width={width} height={height} style={StyleSheet.absoluteFill}>
        <Path
          d={`M0 0H${width}V${height}H0Z${frame}`}
          fill="rgba(0, 0, 0, 0.5)"
          fillRule="evenodd"
        />
        <Path d={frame} fill="none" stroke={colors.primary_3} strokeWidth={2} />
      </Svg>
      {corners.map((corner, index) => (
        <CornerHandle
          key={index}
          label={t(`capture:corners.${handles[index] ?? HandleLocation.topLeft}`)}
          corner={corner}
          picture={picture}
          onMove={(to) => move(index, to)}
        />
      ))}
    </View>
  );
}

function fittedInto(room: Size, image: Size): Size {
  const scale = Math.min(room.width / image.width, room.height / image.height);
  return { width: image.width * scale, height: image.height * scale };
}

const styles = StyleSheet.create({
  room: { flex: 1, margin: 28, alignItems: 'center', justifyContent: 'center' },
});
