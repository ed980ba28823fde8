/** Phones move views on their UI thread; a browser has no such driver. */
export const hasNativeDriver = true;
