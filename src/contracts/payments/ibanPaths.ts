/**
 * A fixed path with no parameters, so nothing in it needs encoding.
 */
export const IbanRequestPaths = { Info: '/iban-info' } as const;
