/*
 * Groups error codes by card operation: creating, reissuing and PIN reset, plus budget update and
 * reissue for billing cards. The groups are separate types, yet some share strings, so a code has
 * to be read together with the operation that returned it.
 */
import type { ValueOf } from '#/contracts/ValueOf';

export const CreateCardErrors = {
  InvalidEmail: 'invalid_email',
  RecipientNotFound: 'recipient_not_found',
  RecipientUserNotActive: 'recipient_user_not_active',
  RecipientMissingRequiredData: 'recipient_missing_required_data',
  MissingDeliveryAddressRequiredParams: 'missing_delivery_address_required_params',
  InsufficientRightsToAllowFundRequests: 'insufficient_rights_to_allow_fund_requests',
} as const;
export type CreateCardErrors = ValueOf<typeof CreateCardErrors>;

export const CardReissueErrorCode = {
  CurrencyNotAvailable: 'currency_not_available',
  InvalidCardStatus: 'invalid_card_status',
  CardNotFound: 'card_not_found',
  ReissueRevisionNumberInvalid: 'reissue_revision_number_invalid',
  MissingBulkDetailsForPhysicalCard: 'missing_bulk_details_for_physical_card',
} as const;
export type CardReissueErrorCode = ValueOf<typeof CardReissueErrorCode>;

/**
 * `card_closed` is a code of its own, apart from `card_not_issued`.
 */
export const ResetCardPinErrorCode = {
  CardNotIssued: 'card_not_issued',
  CardClosed: 'card_closed',
} as const;
export type ResetCardPinErrorCode = ValueOf<typeof ResetCardPinErrorCode>;

/**
 * The keys are spelled like the values, not in PascalCase as above. `card_not_found` is also a
 * value of `CardReissueErrorCode`.
 */
export const BillingCardBudgetUpdateErrorCode = {
  card_not_found: 'card_not_found',
} as const;
export type BillingCardBudgetUpdateErrorCode = ValueOf<typeof BillingCardBudgetUpdateErrorCode>;

export const BillingCardReissueErrorCode = {
  balance_not_found: 'balance_not_found',
  invalid_user: 'invalid_user',
  user_not_found: 'user_not_found',
} as const;
export type BillingCardReissueErrorCode = ValueOf<typeof BillingCardReissueErrorCode>;
