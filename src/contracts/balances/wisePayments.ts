/*
 * Defines the states of a Wise transfer and the two payment types used with it, and passes
 * `WiseCurrency` on from the general currencies.
 */
import type { ValueOf } from '#/contracts/ValueOf';

export { WiseCurrency } from '#/contracts/general/currencies';

/**
 * `unknown` is an ordinary member, so an exhaustive switch over the type needs a case for it.
 */
export const WiseTransferStatus = {
  Cancelled: 'cancelled',
  CancelledRefundProcessing: 'cancelled_refund_processing',
  IncomingPaymentWaiting: 'incoming_payment_waiting',
  IncomingPaymentInitiated: 'incoming_payment_initiated',
  Processing: 'processing',
  FundsConverted: 'funds_converted',
  OutgoingPaymentSent: 'outgoing_payment_sent',
  FundsRefunded: 'funds_refunded',
  BouncedBack: 'bounced_back',
  ChargedBack: 'charged_back',
  Unknown: 'unknown',
} as const;
export type WiseTransferStatus = ValueOf<typeof WiseTransferStatus>;

export const WiseCorvanePaymentType = {
  Balance: 'balance',
  External: 'external',
} as const;
export type WiseCorvanePaymentType = ValueOf<typeof WiseCorvanePaymentType>;
