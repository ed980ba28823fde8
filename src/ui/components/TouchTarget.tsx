import { Pressable, StyleSheet } from 'react-native';

import { useRestAfterWork } from '#/ui/components/useRestAfterWork';

/** The minimum width and height of a touch target. */
export const TOUCH_SIZE = 44;

export interface TouchTargetProps {
  /** The accessibility label. */
  label: string;
  onPress?: () => void;
  isDisabled?: boolean;
  isBusy?: boolean;
  /** If defined, the target has the role "checkbox" instead of "button". */
  isChecked?: boolean;
  /** Whether the menu or panel that this target controls is open. */
  isExpanded?: boolean;
  /** Lets the parent show a pressed state. */
  onPressedChange?: (isPressed: boolean) => void;
}

/**
 * Makes its parent view pressable. It is absolutely positioned over the parent, and extends beyond
 * it to the minimum touch size without affecting the layout.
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
  const isResting = useRestAfterWork(isBusy);
  return (
    <Pressable
      role={isChecked === undefined ? 'button' : 'checkbox'}
      aria-checked={isChecked}
      aria-expanded={isExpanded}
      aria-label={label}
      aria-busy={isBusy}
      disabled={isDisabled || isBusy || isResting}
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
