import { Country } from '#/contracts/general/countries';

/** The codes that ISO 3166-1 assigns: without the withdrawn "AN" and the user-assigned "XK". */
export const COUNTRY_ISO_2_CODES: ReadonlySet<string> = new Set(
  Object.values(Country).filter((code) => code !== Country.AN && code !== Country.XK),
);
