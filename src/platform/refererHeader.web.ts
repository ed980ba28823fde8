/** Browsers set the Referer header themselves and don't allow overriding it. */
export const refererHeader = (_host: string) => ({});
