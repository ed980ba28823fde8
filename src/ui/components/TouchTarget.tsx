import { Pressable, StyleSheet } from 'react-native';

/** What a finger can hit. Nothing that can be pressed is smaller. */
export const TOUCH_SIZE = 44;

export interface TouchTargetProps {
  /** What a press does, for those who don't see it. */
  label: string;
  onPress?: () => void;
  isDisabled?: boolean;
  isBusy?: boolean;
  /** Makes it a check box. */
  isChecked?: boolean;
  /** Whether what a press opens is open. */
  isExpanded?: boolean;
  /** For owners that look different under the finger. */
  onPressedChange?: (isPressed: boolean) => void;
}

/**
 * Makes the view around it a button. It lies over that view and reaches beyond it where that is
 * smaller than a finger, without taking room.
 */
export function TouchTarget({
  label,
  onPress,
  isDisabled = false,
  isBusy = false,
  isChecked,
  isExpanded,
  onPressedChange,
}: TouchTargetProps) {
  return (
    <Pressable
      role={isChecked === undefined ? 'button' : 'checkbox'}
      aria-checked={isChecked}
      aria-expanded={isExpanded}
      aria-label={label}
      aria-busy={isBusy}
      disabled={isDisabled || isBusy}
      onPress={onPress && (() => onPress())}
      onPressIn={() => onPressedChange?.(true)}
      onPressOut={() => onPressedChange?.(false)}
      style={styles.target}
    />
  );
}

const styles = StyleSheet.create({
  target: {
    position: 'absolute',
    top: '50%',
    left: '50%',
    width: '100%',
    height: '100%',
    minWidth: TOUCH_SIZE,
    minHeight: TOUCH_SIZE,
    borderRadius: TOUCH_SIZE / 2,
    transform: [{ translateX: '-50%' }, { translateY: '-50%' }],
  },
});
