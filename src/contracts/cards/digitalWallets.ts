/*
 * Defines the wallet providers, device types and token states for cards in digital wallets, and
 * the errors of adding a card to one.
 */
import type { ValueOf } from '#/contracts/ValueOf';

export const DigitalWalletProvider = {
  ApplePay: 'apple_pay',
  GooglePay: 'google_pay',
} as const;
export type DigitalWalletProvider = ValueOf<typeof DigitalWalletProvider>;

export const DigitalWalletDeviceType = {
  Phone: 'phone',
  Tablet: 'tablet',
  Watch: 'watch',
} as const;
export type DigitalWalletDeviceType = ValueOf<typeof DigitalWalletDeviceType>;

/**
 * Describes the token in the wallet, not the card: `active` and `closed` are also card statuses,
 * so the strings alone don't tell them apart.
 */
export const DigitalWalletTokenStatus = {
  Issuing: 'issuing',
  Active: 'active',
  Blocked: 'blocked',
  Closed: 'closed',
  Rejected: 'rejected',
  VerificationRequired: 'verification_required',
} as const;
export type DigitalWalletTokenStatus = ValueOf<typeof DigitalWalletTokenStatus>;

export const DigitalWalletProvisionErrorCode = {
  CardNotFound: 'card_not_found',
  CardNotActivated: 'card_not_activated',
  CardClosed: 'card_closed',
  CardBlocked: 'card_blocked',
} as const;
export type DigitalWalletProvisionErrorCode = ValueOf<typeof DigitalWalletProvisionErrorCode>;
