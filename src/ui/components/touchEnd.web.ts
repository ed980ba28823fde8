/** In a browser, `onClick` covers both touch and mouse input. */
export const touchEnd = (onTouch?: () => void) => ({ onClick: onTouch });
