import { useState } from 'react';
import { PanResponder, StyleSheet, View } from 'react-native';

import type { Point, Size } from '#/common/imaging/quadrangle';
import { colors } from '#/ui/theme/theme';

const REACH = 44;

interface Props {
  label: string;
  /** The corner's position, as fractions of the picture's width and height. */
  corner: Point;
  picture: Size;
  onMove(corner: Point): void;
}

/** A draggable corner of the crop frame. */
export function CornerHandle({ label, corner, picture, onMove }: Props) {
  const [drag] = useState(() => new Drag());
  drag.corner = corner;
  drag.picture = picture;
  drag.onMove = onMove;
  return (
    <View
      {...drag.responder.panHandlers}
      role="slider"
      aria-label={label}
      aria-valuetext={`${Math.round(corner.x * 100)}, ${Math.round(corner.y * 100)}`}
      style={[
        styles.target,
        { left: corner.x * picture.width - REACH / 2, top: corner.y * picture.height - REACH / 2 },
      ]}
    >
      <View style={styles.knob} />
    </View>
  );
}

/** Holds the gesture's state, so that it survives the re-renders that dragging causes. */
class Drag {
  corner: Point = { x: 0, y: 0 };
  picture: Size = { width: 1, height: 1 };
  onMove: (corner: Point) => void = () => {};
  private start: Point = this.corner;

  readonly responder = PanResponder.create({
    onStartShouldSetPanResponder: () => true,
    onPanResponderTerminationRequest: () => false,
    onPanResponderGrant: () => {
      this.start = this.corner;
    },
    onPanResponderMove: (_event, { dx, dy }) =>
      this.onMove({
        x: within(this.start.x + dx / this.picture.width),
        y: within(this.start.y + dy / this.picture.height),
      }),
  });
}

const within = (share: number) => Math.min(1, Math.max(0, share));

const styles = StyleSheet.create({
  target: {
    position: 'absolute',
    width: REACH,
    height: REACH,
    alignItems: 'center',
    justifyContent: 'center',
  },
  knob: {
    width: 24,
    height: 24,
    borderRadius: 12,
    borderWidth: 3,
    borderColor: colors.primary_3,
    backgroundColor: 'rgba(255, 255, 255, 0.6)',
  },
});
