/*
 * Classifies 3-D Secure challenges by what the cardholder authenticates and by whether a payment
 * is involved.
 */
import type { ValueOf } from '#/contracts/ValueOf';

export const ThreeDsChallengeAuthenticationType = {
  Payment: 'payment',
  Recurring: 'recurring',
  Installment: 'installment',
  AddCard: 'add_card',
  MaintainCard: 'maintain_card',
  EMVCardholderVerification: 'emv_cardholder_verification',
} as const;
export type ThreeDsChallengeAuthenticationType = ValueOf<typeof ThreeDsChallengeAuthenticationType>;

/**
 * Spelled with "DS", unlike the constant above. Both contain "payment", so comparing the raw
 * strings won't show which of the two a value came from.
 */
export const ThreeDSChallengeTransactionType = {
  Payment: 'payment',
  NonPayment: 'non_payment',
} as const;
export type ThreeDSChallengeTransactionType = ValueOf<typeof ThreeDSChallengeTransactionType>;
