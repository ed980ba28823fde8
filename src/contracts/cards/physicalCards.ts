/*
 * Lists who produces physical cards, who delivers them and which kind of address they go to. The
 * keys `Idemia_US` and `Idemia_EU` are separate providers.
 */
import type { ValueOf } from '#/contracts/ValueOf';

export const CardFulfillmentProvider = {
  Nitecrest: 'nitecrest',
  Idemia_US: 'idemia_us',
  Idemia_EU: 'idemia_eu',
} as const;
export type CardFulfillmentProvider = ValueOf<typeof CardFulfillmentProvider>;

export const CardDeliveryProvider = {
  Dhl: 'dhl',
  Fedex: 'fedex',
} as const;
export type CardDeliveryProvider = ValueOf<typeof CardDeliveryProvider>;

export const DeliveryAddressType = {
  CompanyDeliveryAddress: 'company_delivery_address',
  CardDeliveryAddress: 'card_delivery_address',
} as const;
export type DeliveryAddressType = ValueOf<typeof DeliveryAddressType>;
