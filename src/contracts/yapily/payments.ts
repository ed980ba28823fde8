import type { ValueOf } from '#/contracts/ValueOf';

export { Currency } from '#/contracts/general/currencies';

export const AccountIdentificationType = {
  SortCode: 'SORT_CODE',
  AccountNumber: 'ACCOUNT_NUMBER',
  Iban: 'IBAN',
  Bban: 'BBAN',
  Bic: 'BIC',
  Pan: 'PAN',
  MaskedPan: 'MASKED_PAN',
  Msisdn: 'MSISDN',
  Bsb: 'BSB',
  Ncc: 'NCC',
  Aba: 'ABA',
  AbaWire: 'ABA_WIRE',
  AbaAch: 'ABA_ACH',
  Email: 'EMAIL',
  RollNumber: 'ROLL_NUMBER',
  Blz: 'BLZ',
  Ifs: 'IFS',
  Clabe: 'CLABE',
  Ctn: 'CTN',
  BranchCode: 'BRANCH_CODE',
} as const;
export type AccountIdentificationType = ValueOf<typeof AccountIdentificationType>;

export const PriorityType = {
  Normal: 'NORMAL',
  Urgent: 'URGENT',
} as const;
export type PriorityType = ValueOf<typeof PriorityType>;

export const PaymentIsoStatusCode = {
  Accc: 'ACCC',
  Accp: 'ACCP',
  Acsc: 'ACSC',
  Acsp: 'ACSP',
  Actc: 'ACTC',
  Acwc: 'ACWC',
  Acwp: 'ACWP',
  Rcvd: 'RCVD',
  Pdng: 'PDNG',
  Rjct: 'RJCT',
  Canc: 'CANC',
  Acfc: 'ACFC',
  Patc: 'PATC',
  Part: 'PART',
} as const;
export type PaymentIsoStatusCode = ValueOf<typeof PaymentIsoStatusCode>;

export const PaymentStatus = {
  Pending: 'PENDING',
  Failed: 'FAILED',
  Declined: 'DECLINED',
  Completed: 'COMPLETED',
  CompletedSettlementInProcess: 'COMPLETED_SETTLEMENT_IN_PROCESS',
  Expired: 'EXPIRED',
  Unknown: 'UNKNOWN',
  Active: 'ACTIVE',
  Inactive: 'INACTIVE',
} as const;
export type PaymentStatus = ValueOf<typeof PaymentStatus>;

export const FrequencyType = {
  Daily: 'DAILY',
  EveryWorkingDay: 'EVERY_WORKING_DAY',
  CalendarDay: 'CALENDAR_DAY',
  Weekly: 'WEEKLY',
  EveryTwoWeeks: 'EVERY_TWO_WEEKS',
  Monthly: 'MONTHLY',
  EveryTwoMonths: 'EVERY_TWO_MONTHS',
  Quarterly: 'QUARTERLY',
  SemiAnnual: 'SEMIANNUAL',
  Annual: 'ANNUAL',
} as const;
export type FrequencyType = ValueOf<typeof FrequencyType>;

export const PaymentType = {
  DomesticPayment: 'DOMESTIC_PAYMENT',
  DomesticInstantPayment: 'DOMESTIC_INSTANT_PAYMENT',
  DomesticVariableRecurringPayment: 'DOMESTIC_VARIABLE_RECURRING_PAYMENT',
  DomesticScheduledPayment: 'DOMESTIC_SCHEDULED_PAYMENT',
  DomesticPeriodicPayment: 'DOMESTIC_PERIODIC_PAYMENT',
  InternationalPayment: 'INTERNATIONAL_PAYMENT',
  InternationalScheduledPayment: 'INTERNATIONAL_SCHEDULED_PAYMENT',
  InternationalPeriodicPayment: 'INTERNATIONAL_PERIODIC_PAYMENT',
  BulkPayment: 'BULK_PAYMENT',
} as const;
export type PaymentType = ValueOf<typeof PaymentType>;

export const PaymentContextType = {
  Bill: 'BILL',
  Goods: 'GOODS',
  Services: 'SERVICES',
  Other: 'OTHER',
  PersonToPerson: 'PERSON_TO_PERSON',
} as const;
export type PaymentContextType = ValueOf<typeof PaymentContextType>;

export const SettlementStatus = {
  Initiated: 'INITIATED',
  Pending: 'PENDING',
  Failed: 'FAILED',
  Completed: 'COMPLETED',
} as const;
export type SettlementStatus = ValueOf<typeof SettlementStatus>;

export const ChargeBearerType = {
  Debt: 'DEBT',
  Cred: 'CRED',
  Shar: 'SHAR',
  Slev: 'SLEV',
} as const;
export type ChargeBearerType = ValueOf<typeof ChargeBearerType>;
