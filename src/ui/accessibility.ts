/** Accessibility props for a toggle button, such as a filter. Plain buttons omit `isPressed`. */
export const pressedState = (isPressed?: boolean, isDisabled?: boolean) => ({
  // Browsers read `aria-pressed`, and phones read `accessibilityState`.
  'aria-pressed': isPressed,
  accessibilityState: { selected: isPressed, disabled: isDisabled },
});
