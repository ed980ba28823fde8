/** Tells a button that stays pressed, such as a filter, from one that only acts. */
export const pressedState = (isPressed?: boolean, isDisabled?: boolean) => ({
  // Browsers read the first, phones the second.
  'aria-pressed': isPressed,
  accessibilityState: { selected: isPressed, disabled: isDisabled },
});
