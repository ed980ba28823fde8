import type english from '#/i18n/en';
import type { SupportedLanguages } from '#/i18n/languages';

type English = typeof english;
type Namespace = keyof English;
type Language = Exclude<SupportedLanguages, 'en'>;

/**
 * One namespace of a language's translations. It must have exactly the English keys (plus its own
 * plural forms), except those that `Untranslated` lists for the language.
 */
export type Texts<L extends Language, N extends Namespace> = Translated<L, English[N], `${N}:`>;

/** All of a language's texts, by namespace. */
export type Translation<L extends Language> = {
  [N in Exclude<Namespace, Untranslated[L]>]: Texts<L, N>;
};

type Translated<L extends Language, Group, Path extends string> = {
  [
    Name in keyof Group as `${Path}${Name & string}` extends Untranslated[L]
      ? never
      : WithPluralForms<L, Name>
  ]: Group[Name] extends string ? string : Translated<L, Group[Name], `${Path}${Name & string}.`>;
};

type WithPluralForms<L extends Language, Name> =
  | Name
  | (L extends 'cs' | 'pl'
      ? Name extends `${infer Stem}_other`
        ? `${Stem}_few` | `${Stem}_many`
        : never
      : never);

/** The keys, groups and namespaces for which each language falls back to English. */
interface Untranslated {
  bg: Everywhere | Compliance | ThreeDsKinds | NewSuppliers | 'countries';
  cs: Everywhere | 'requests:requestStatusDate';
  de: Everywhere | Compliance | ThreeDsKinds | NewSuppliers;
  es: Everywhere | ThreeDsKinds;
  fi: Everywhere | Compliance | ThreeDsKinds | NewSuppliers | 'countries';
  fr: Everywhere | SocialSecurityNumber;
  it: Everywhere | Compliance | ThreeDsKinds;
  nl: Everywhere | Compliance | ThreeDsKinds | NewSuppliers;
  pl: Everywhere | 'requests:requestStatusDate';
  pt: Everywhere | Compliance | ThreeDsKinds | NewSuppliers;
  tr: Everywhere | Compliance | ThreeDsKinds | NewSuppliers;
}

type Everywhere =
  | `auth:additionalUserDetails.${'address' | 'address2' | 'city' | 'state' | 'postalCode'}${'' | 'Placeholder'}`
  | `auth:additionalUserDetails.amex${'Alert' | 'AndPatriotActAlert' | 'ComplianceDescription'}`
  | 'auth:additionalUserDetails.patriotActComplianceDescription'
  | 'auth:mfa.authAttemptDeclinedDetail'
  | 'auth:verificationCodeWasSentTo'
  | `cards:actions.${'cardLimits' | 'cardLimitsDescription'}`
  | `cards:activation.${'cardActivationInfo' | 'pendingActivation'}`
  | 'cards:allPaymentsWillBeAffected'
  | `cards:${'applePay' | 'googlePay'}.${'addAmexCardDescription' | 'addCard' | 'instructions'}`
  | `cards:atm${'AlwaysAllowed' | 'ByRequest'}`
  | 'cards:cardWithinRestrictedTimePeriod'
  | 'cards:enterAmount'
  | `cards:fundRequests.${'approvalBy' | 'approvalType' | 'requestAction' | 'unlimited' | 'upTo'}`
  | `cards:fundRequests.multiStep${'NonSequential' | 'Sequential'}Approval`
  | 'cards:fundRequests.singleStepApproval'
  | `cards:issue.${'companyPolicy' | 'limits' | 'standAloneLimit'}`
  | `cards:issue.error.${'limit' | 'spendPolicy' | 'spendPolicy_description'}`
  | 'cards:policies.advancedCardLimits'
  | `common:${'changesNotSaved' | 'confirm' | 'contactOurSupport' | 'tryAgain' | 'verify'}`
  | `countries:${'AN' | 'BV' | 'HM' | 'TF' | 'UM'}`
  | 'expenses:mileage.tripInformation'
  | 'expenses:perDiem.errors'
  | 'expenses:selectTeamCustomLabel'
  | 'purchaseOrders'
  | 'requests:customFieldManager'
  | `requests:decline.purchaseOrderRequest${'Reject' | 'Return'}${'' | 'Description'}`
  | 'requests:items'
  | `requests:purchaseOrder${'ApprovalSuccess' | 'ApprovalSuccessFinal' | 'Approved' | 'Request'}`
  | 'requests:status.recalled'
  | 'requests:type.purchaseOrder'
  | 'settings:bankDetails.ibanInvalidCurrency'
  | 'settings:outOfOffice.endDateBeforeStart';

type Compliance =
  | 'auth:additionalUserDetails'
  | 'cards:status.cardholder_additional_data_required'
  | `cards:threeDs.${'cardName' | 'confirm' | 'decline' | 'errors'}`
  | `common:${'minMaxLengthError' | 'saveDetails' | 'willDoItLater'}`
  | 'common:somethingWentWrongTryAgainLater'
  | 'expenses:addDocumentNumber'
  | 'payments:routingNumber';

type SocialSecurityNumber =
  `auth:additionalUserDetails.${'haveSsn' | 'noSsn' | 'ssn' | 'ssnLength'}`;

type ThreeDsKinds =
  | `cards:threeDs.confirm${'AddCard' | 'CardMaintenance' | 'CardholderVerification'}`
  | `cards:threeDs.confirm${'Installment' | 'RecurringPayment' | 'ThreeDsChallenge'}`;

type NewSuppliers = `expenses:${'existingSuppliers' | 'markAsNewSupplier'}`;
