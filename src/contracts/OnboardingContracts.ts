export { AccountDocumentType } from '#/contracts/accounts/accountContracts';
export {
  ApplicantRole,
  ApplicantType,
  OwnershipType,
  VerificationProvider,
} from '#/contracts/accounts/onboarding';
export { TaxIdType } from '#/contracts/accounts/users';
export { Currency } from '#/contracts/general/currencies';
export { toPayneticsBusinessActivity } from '#/contracts/onboarding/activityOfBusinessType';
export { IndustryToPayneticsBusinessActivity } from '#/contracts/onboarding/activityOfIndustry';
export {
  ApplicantStatus,
  CreateCheckErrorCode,
  EmiApplicantType,
  NotificationChannelTypes,
  PayneticsLegalForm,
  PayneticsMemberType,
  ScreeningInformationType,
  VerificationFlow,
  WorkflowStatus,
} from '#/contracts/onboarding/applicantContracts';
export {
  isCompanyApplicantDocument,
  isIndividualApplicant,
  isIndividualApplicantDocument,
  toRoles,
} from '#/contracts/onboarding/applicants';
export {
  applicantCreateModelFromJson,
  applicantFromJson,
  applicantPatchFromJson,
} from '#/contracts/onboarding/applicantsFromJson';
export { BusinessType } from '#/contracts/onboarding/businessTypes';
export { ApplicantDocumentType, DocumentStatus } from '#/contracts/onboarding/documents';
export { PayneticsBusinessActivity } from '#/contracts/onboarding/payneticsBusinessActivities';
