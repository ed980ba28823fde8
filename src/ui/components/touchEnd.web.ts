/** A click stands for touch and mouse alike. */
export const touchEnd = (onTouch?: () => void) => ({ onClick: onTouch });
