/*
 * Lists twelve kinds of file. All of them also occur in the FileType of fileType.ts, which has
 * seven more, so values fit from here to there but not always back.
 */
import type { ValueOf } from '#/contracts/ValueOf';

export const FileType = {
  ExpenseUpload: 'expense_upload',
  Export: 'export',
  OwnershipDocument: 'ownership_document',
  BankAccounts: 'bank_accounts',
  AccountKyc: 'account_kyc',
  ProofOfAddress: 'proof_of_address',
  SupplierLogo: 'supplier_logo',
  PerDiemRates: 'per_diem_rates',
  ComplianceDocument: 'compliance_document',
  TripSummaryReport: 'trip_summary_report',
  MileageRouteMap: 'mileage_route_map',
  USRegistrationDataCredibility: 'us_registration_data_credibility',
} as const;
export type FileType = ValueOf<typeof FileType>;
