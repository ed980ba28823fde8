/** Calls the handler once a touch on the view has ended. */
export const touchEnd = (onTouch?: () => void) => ({ onTouchEnd: onTouch });
