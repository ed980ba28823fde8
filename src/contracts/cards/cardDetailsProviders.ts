import { Provider } from '#/contracts/payments/providers';
import type { ValueOf } from '#/contracts/ValueOf';

/** The card processors from which a card's details can be fetched. */
export const CardDetailsPaymentProvider = {
  marqeta_crb: Provider.MarqetaCrb,
  mor: Provider.Mor,
  paynetics: Provider.Paynetics,
  marqeta_paynetics: Provider.MarqetaPaynetics,
  marqeta_emi: Provider.MarqetaEmi,
} as const;
export type CardDetailsPaymentProvider = ValueOf<typeof CardDetailsPaymentProvider>;
