export { CorvaneProduct } from '#/contracts/accounts/accounts';
export {
  ApplicantRole,
  ApplicantType,
  OnboardingFlow,
  OwnershipType,
  VerificationProvider,
} from '#/contracts/accounts/onboarding';
export { Role } from '#/contracts/accounts/roles';
export { TaxIdType } from '#/contracts/accounts/users';
export { CardStyle } from '#/contracts/cards/cardStyle';
export { LinkedCardProvider, LinkedCardStyle } from '#/contracts/cards/linkedCards';
export { ExpenseFieldModifierType } from '#/contracts/expenseFields/expenseFields';
export { BiometryType } from '#/contracts/general/biometryTypes';
export { Country } from '#/contracts/general/countries';
export { Currency, WiseCurrency } from '#/contracts/general/currencies';
export { Language } from '#/contracts/general/languages';
export { Platforms } from '#/contracts/general/platforms';
export { Region } from '#/contracts/general/regions';
export { Industry } from '#/contracts/industries/industry';
export { IndustryLevel2, parentIndustryMap } from '#/contracts/industries/industryLevels';
export {
  BankAccountType,
  BankAccountsPaymentScheme,
  PaymentSourceType,
} from '#/contracts/payments/paymentSources';
export { PaymentIntermediary, Provider } from '#/contracts/payments/providers';
