/** The value for `useNativeDriver`. Phones animate on the UI thread, but browsers can't. */
export const hasNativeDriver = true;
