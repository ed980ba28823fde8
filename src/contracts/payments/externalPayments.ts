/*
 * Defines the states of external payments and the reasons why they are rejected, returned or fail,
 * together with the rule for which expenses can be paid this way. Most of it is constant objects
 * paired with types of the same name. The last part is a fixed set of expense payment types and
 * the function that looks a type up in it. Several reasons occur in more than one list, so a
 * reason string has to be kept with the kind of event it belongs to.
 */
import { ExpensePaymentType } from '#/contracts/expenses/expenses';
import { Provider } from '#/contracts/payments/providers';
import type { ValueOf } from '#/contracts/ValueOf';

export const ExternalPaymentStatus = {
  PendingApproval: 'pending_approval',
  Approved: 'approved',
  Authorized: 'authorized',
  Rejected: 'rejected',
  Settled: 'settled',
} as const;
export type ExternalPaymentStatus = ValueOf<typeof ExternalPaymentStatus>;

/**
 * A bulk payment has no 'authorized' or 'settled' state, so code that waits for 'settled' can't be
 * given a bulk status.
 */
export const BulkExternalPaymentStatus = {
  PendingApproval: 'pending_approval',
  Approved: 'approved',
  Rejected: 'rejected',
} as const;
export type BulkExternalPaymentStatus = ValueOf<typeof BulkExternalPaymentStatus>;

/**
 * 'insufficient_funds', 'account_closed' and 'invalid_account_number' are also return reasons, so
 * the string alone doesn't show whether a payment was rejected or returned.
 */
export const ExternalPaymentRejectionReason = {
  RejectedByUser: 'rejected_by_user',
  InvalidAccountHolder: 'invalid_account_holder',
  InvalidAccountHolderName: 'invalid_account_holder_name',
  InvalidPaymentDetails: 'invalid_payment_details',
  InvalidAccountNumber: 'invalid_account_number',
  InvalidRoutingNumber: 'invalid_routing_number',
  InvalidReference: 'invalid_reference',
  InsufficientFunds: 'insufficient_funds',
  RejectedByCompliance: 'rejected_by_compliance',
  AccountClosed: 'account_closed',
  AccountInvalid: 'account_invalid',
  AccountStopped: 'account_stopped',
  AccountNumberUnknown: 'account_number_unknown',
  ReturnedByReceivingBank: 'returned_by_receiving_bank',
  RejectedByReceivingBank: 'rejected_by_receiving_bank',
  ReceivingBankCurrentlyUnavailable: 'receiving_bank_currently_unavailable',
  ScheduledExecutionDeleted: 'scheduled_execution_deleted',
} as const;
export type ExternalPaymentRejectionReason = ValueOf<typeof ExternalPaymentRejectionReason>;

/**
 * Similar names are distinct values: 'payment_stopped' here isn't the 'account_stopped' of the
 * rejection reasons. A label table keyed by reason needs entries from both lists.
 */
export const ExternalPaymentReturnReason = {
  InsufficientFunds: 'insufficient_funds',
  AccountClosed: 'account_closed',
  NoAccountUnableToLocateAccount: 'no_account_unable_to_locate_account',
  InvalidAccountNumber: 'invalid_account_number',
  UnauthorizedDebitEntry: 'unauthorized_debit_entry',
  ReturnedPerODFIRequest: 'returned_per_odfi_request',
  AuthorizationRevokedByCustomer: 'authorization_revoked_by_customer',
  PaymentStopped: 'payment_stopped',
  UncollectedFunds: 'uncollected_funds',
  CustomerAdvisesNotAuthorized: 'customer_advises_not_authorized',
  CustomerAdvisesEntryNotInAccordanceWithTheTermsOfTheAuthorization:
    'customer_advises_entry_not_in_accordance_with_the_terms_of_the_authorization',
  BranchSoldToAnotherDFI: 'branch_sold_to_another_dfi',
  RDFINotQualifiedToParticipate: 'rdfi_not_qualified_to_participate',
  RepresentativePayeeDeceasedOrUnableToContinueInThatCapacity:
    'representative_payee_deceased_or_unable_to_continue_in_that_capacity',
  BeneficiaryOrAccountHolderDeceased: 'beneficiary_or_account_holder_deceased',
  AccountFrozen: 'account_frozen',
  FileRecordEditCriteria: 'file_record_edit_criteria',
  NonTransactionAccount: 'non_transaction_account',
  InvalidCompanyIdentification: 'invalid_company_identification',
  InvalidIndividualIdNumber: 'invalid_individual_id_number',
  CreditEntryRefusedByReceiver: 'credit_entry_refused_by_receiver',
  DuplicateEntry: 'duplicate_entry',
  CorporateCustomerAdvisesNotAuthorized: 'corporate_customer_advises_not_authorized',
  PermissibleReturnEntry: 'permissible_return_entry',
  ReturnOfXCKEntry: 'return_of_xck_entry',
} as const;
export type ExternalPaymentReturnReason = ValueOf<typeof ExternalPaymentReturnReason>;

/**
 * Says at which stage or in what way a payment failed, whereas the lists above give reasons.
 * 'invalid_payment_details' is in this list and among the rejection reasons.
 */
export const ExternalPaymentFailureType = {
  PullFailed: 'pull_failed',
  PushFailed: 'push_failed',
  PushReturned: 'push_return',
  InvalidPaymentDetails: 'invalid_payment_details',
  IntermediaryPaymentRefunded: 'intermediary_payment_refunded',
  IntermediaryPaymentCancelled: 'intermediary_payment_cancelled',
} as const;
export type ExternalPaymentFailureType = ValueOf<typeof ExternalPaymentFailureType>;

export const ExternalPaymentNotificationType = {
  Noc: 'noc',
} as const;
export type ExternalPaymentNotificationType = ValueOf<typeof ExternalPaymentNotificationType>;

/**
 * One reason can cover several fields. A wrong bank account number is reported by four of these
 * values: alone, with the routing number, with the transit code, or with both the routing number
 * and the payment code. Code that asks whether the account number must change has to test all
 * four.
 */
export const ExternalPaymentNocReason = {
  IncorrectBankAccountNumber: 'incorrect_bank_account_number',
  IncorrectRoutingNumber: 'incorrect_routing_number',
  IncorrectRoutingNumberAndBankAccountNumber: 'incorrect_routing_number_and_bank_account_number',
  BankAccountNameChange: 'bank_account_name_change',
  IncorrectPaymentCode: 'incorrect_payment_code',
  IncorrectBankAccountNumberAndTransitCode: 'incorrect_bank_account_number_and_transit_code',
  IncorrectRoutingNumberBankAccountNumberAndPaymentCode:
    'incorrect_routing_number_bank_account_number_and_payment_code',
  IncorrectIndividualIdentificationNumber: 'incorrect_individual_identification_number',
  IncorrectCompanyName: 'incorrect_company_name',
  IncorrectCompanyIdentification: 'incorrect_company_identification',
  IncorrectCompanyNameAndIdentification: 'incorrect_company_name_and_identification',
} as const;
export type ExternalPaymentNocReason = ValueOf<typeof ExternalPaymentNocReason>;

/**
 * Holds one provider, 'marqeta_crb', not a list. Compare it with `===`: `includes` on a string
 * looks for a substring, so even 'marqeta' would match.
 */
export const SUPPORTED_EXTERNAL_EXPENSE_PAYMENT_PROVIDERS = Provider.MarqetaCrb;

/**
 * The element type is wide so that `has` accepts any string or undefined without a cast, and
 * `ReadonlySet` keeps typed code from changing this shared set.
 */
const EXTERNAL_EXPENSE_PAYMENT_TYPES: ReadonlySet<string | undefined> = new Set([
  ExpensePaymentType.Bank,
  ExpensePaymentType.Mileage,
  ExpensePaymentType.PerDiem,
  ExpensePaymentType.Reimbursable,
]);

/** Whether an expense of this kind can be paid from a bank account linked to the platform. */
export function isExternalExpensePaymentType(paymentType?: string): boolean {
  // A missing type isn't in the set, so it gives false, as does any type not listed above.
  return EXTERNAL_EXPENSE_PAYMENT_TYPES.has(paymentType);
}
