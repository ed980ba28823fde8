/** Browsers send their own, and refuse another. */
export const refererHeader = (_host: string) => ({});
