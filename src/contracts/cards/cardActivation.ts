/*
 * Turns a failed card activation into a response that pairs an error code with its message.
 */
import type { ValueOf } from '#/contracts/ValueOf';

export const CardActivateErrorCode = {
  CardClosed: 'card closed',
  CardActivated: 'card already activated',
  InvalidActivationCode: 'invalid activation code',
} as const;
export type CardActivateErrorCode = ValueOf<typeof CardActivateErrorCode>;

/**
 * Every code needs an entry here, or the lookup in `createCardActivateErrorResponse` no longer
 * compiles.
 */
export const cardActivateErrorMessages = {
  [CardActivateErrorCode.CardActivated]: 'Card is already activated.',
  [CardActivateErrorCode.InvalidActivationCode]: 'Invalid card activation code.',
  [CardActivateErrorCode.CardClosed]: 'Cannot activate closed card.',
} as const;

/**
 * The type parameter keeps the exact code: `CardClosed` gives `{ code: 'card closed', message:
 * 'Cannot activate closed card.' }`.
 */
export function createCardActivateErrorResponse<Code extends CardActivateErrorCode>(code: Code) {
  return { code, message: cardActivateErrorMessages[code] };
}
