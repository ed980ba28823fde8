/*
 * Lists the kinds of file, including those for purchase orders, supplier documents and training
 * data that commonFileType.ts leaves out.
 */
import type { ValueOf } from '#/contracts/ValueOf';

/**
 * Twelve entries are repeated in commonFileType.ts. The objects are not linked, so a changed
 * string has to be changed in both to keep them matching.
 */
export const FileType = {
  ExpenseUpload: 'expense_upload',
  Export: 'export',
  OwnershipDocument: 'ownership_document',
  BankAccounts: 'bank_accounts',
  AccountKyc: 'account_kyc',
  ProofOfAddress: 'proof_of_address',
  SupplierLogo: 'supplier_logo',
  SupplierDocument: 'supplier_document',
  PerDiemRates: 'per_diem_rates',
  ComplianceDocument: 'compliance_document',
  TripSummaryReport: 'trip_summary_report',
  MileageRouteMap: 'mileage_route_map',
  USRegistrationDataCredibility: 'us_registration_data_credibility',
  DataPredictionTrainingDocument: 'data_prediction_training_document',
  PurchaseOrderDocument: 'purchase_order_document',
  PurchaseOrderReceiptNoteDocument: 'purchase_order_receipt_note_document',
  PurchaseOrdersCompanyLogo: 'purchase_orders_company_logo',
  PurchaseOrdersExport: 'purchase_orders_export',
  OnboardingConfirmationDocument: 'onboarding_confirmation_document',
} as const;
export type FileType = ValueOf<typeof FileType>;
