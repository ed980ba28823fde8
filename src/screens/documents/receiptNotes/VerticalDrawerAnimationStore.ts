import { Animated, PanResponder } from 'react-native';

import { hasNativeDriver } from '#/platform/animation';
import { motionDuration } from '#/platform/motion';

/** Animates a bottom drawer that can be dragged down to reveal what is behind it. */
export class VerticalDrawerAnimationStore {
  /** How far the drawer is below its open position. */
  readonly offset = new Animated.Value(0);
  /** The content's opacity, which fades as the drawer moves down. */
  readonly opacity: Animated.AnimatedInterpolation<number>;

  private maxOffset = 1;
  private isDown = false;
  private readonly share = new Animated.Value(0);

  readonly gestures = PanResponder.create({
    onStartShouldSetPanResponder: () => true,
    onPanResponderMove: (_event, { dy }) => this.moveTo(this.restingPlace + dy),
    onPanResponderRelease: (_event, { dy }) => this.settle(dy),
    onPanResponderTerminate: () => this.settle(0),
  });

  constructor() {
    this.opacity = this.share.interpolate({ inputRange: [0, 1], outputRange: [1, 0] });
  }

  setMaxYOffset(offset: number) {
    this.maxOffset = offset;
  }

  /** Snaps the drawer up or down after a drag. A tap on the handle toggles it. */
  private settle(dy: number) {
    const isTap = Math.abs(dy) < 4;
    if (isTap || Math.abs(dy) > this.maxOffset / 5) this.isDown = isTap ? !this.isDown : dy > 0;
    const duration = motionDuration(220);
    const move = (value: Animated.Value, toValue: number) =>
      Animated.timing(value, { toValue, duration, useNativeDriver: hasNativeDriver });
    Animated.parallel([
      move(this.offset, this.restingPlace),
      move(this.share, this.isDown ? 1 : 0),
    ]).start();
  }

  private moveTo(offset: number) {
    const within = Math.min(Math.max(offset, 0), this.maxOffset);
    this.offset.setValue(within);
    this.share.setValue(within / this.maxOffset);
  }

  private get restingPlace() {
    return this.isDown ? this.maxOffset : 0;
  }
}
