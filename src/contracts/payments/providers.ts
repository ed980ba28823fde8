/*
 * Lists the payment providers and intermediaries, and the same provider strings again as objects
 * whose keys equal their values. The full key set adds the two demo providers to the external
 * ones.
 */
import type { ValueOf } from '#/contracts/ValueOf';

export const Provider = {
  Demo: 'demo',
  Demo2: 'demo-2',
  Mor: 'mor',
  Paynetics: 'paynetics',
  Wirecard: 'wirecard',
  MarqetaCrb: 'marqeta_crb',
  MarqetaPaynetics: 'marqeta_paynetics',
  MarqetaEmi: 'marqeta_emi',
} as const;
export type Provider = ValueOf<typeof Provider>;

export const PaymentIntermediary = {
  Wise: 'wise',
} as const;
export type PaymentIntermediary = ValueOf<typeof PaymentIntermediary>;

/**
 * Leaves out 'demo' and 'demo-2'. A new provider has to be added here as well as to Provider, as
 * neither is derived from the other.
 */
export const ExternalPaymentProviderKeys = {
  wirecard: 'wirecard',
  paynetics: 'paynetics',
  mor: 'mor',
  marqeta_crb: 'marqeta_crb',
  marqeta_paynetics: 'marqeta_paynetics',
  marqeta_emi: 'marqeta_emi',
} as const;
export type ExternalPaymentProviderKeys = ValueOf<typeof ExternalPaymentProviderKeys>;

export const PaymentProviderKeys = {
  ...ExternalPaymentProviderKeys,
  demo: 'demo',
  'demo-2': 'demo-2',
} as const;
export type PaymentProviderKeys = ValueOf<typeof PaymentProviderKeys>;

/**
 * The element type is the literal 'marqeta_emi', so `includes` takes a wider string only after a
 * cast.
 */
export const ProtectedPaymentProviders = [PaymentProviderKeys.marqeta_emi] as const;
