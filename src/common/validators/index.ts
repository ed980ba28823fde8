// This barrel exports every validator. App code should import single modules instead, because this
// file also pulls in the large phone number and bank format tables.
export {
  createAccountHolderNameValidator,
  createAccountHolderNameValidatorWithErrors,
  demoDefaultConfig,
  emiDefaultConfig,
  marqetaCrbDefaultConfig,
  morDefaultConfig,
  payneticsDefaultConfig,
  payneticsSEPAConfig,
} from '#/common/validators/accountHolderNames';
export { BaseValidator } from '#/common/validators/BaseValidator';
export { validateEmail } from '#/common/validators/email';
export { createIbanValidator } from '#/common/validators/iban';
export {
  createGenericNameValidator,
  createGenericNameValidatorWithErrors,
  MarqetaBusinessNameValidationConfig,
  MarqetaBusinessNameValidationWithErrorsConfig,
  PassportNameValidationConfig,
  PassportNameValidationWithErrorsConfig,
  RailsbankEnduserNameValidationConfig,
  RailsbankEnduserNameValidationWithErrorsConfig,
} from '#/common/validators/names';
export {
  createPaymentDetailsValidator,
  createPaymentDetailsValidatorWithErrors,
} from '#/common/validators/paymentDetails';
export * from '#/common/validators/paymentDetailsContracts';
export * as PaymentDetailsValidatorContracts from '#/common/validators/paymentDetailsContracts';
export {
  createCrbDescriptionValidator,
  createGenericPaymentFieldValidator,
  createPaymentReferenceValidator,
  createPaymentReferenceValidatorWithErrors,
  GenericDescriptionValidationConfig,
} from '#/common/validators/paymentReferences';
export { validatePhoneNumber } from '#/common/validators/phone';
export { createSwiftValidator } from '#/common/validators/swift';
export { createUkAccountNumberValidator } from '#/common/validators/ukAccount';
export { createUsAccountValidator } from '#/common/validators/usAccount';
export { validateWebsite } from '#/common/validators/website';
export { isValidAmountInMyriadths, isValidNonNegativeAmountInMyriadths } from '#/common/myriadths';
