/*
 * Describes a linked bank account and turns its JSON form into one with real dates. The account
 * type and subtype lists hold the exact strings to compare with. The conversion copies the fields,
 * revives the optional date and then sets the two required dates itself, so those two keys are
 * present even when the input lacks them.
 */
import type { AccountStatus } from '#/contracts/accounts/accountStatus';
import type { Currency } from '#/contracts/general/currencies';
import { reviveDates } from '#/contracts/reviveDates';
import type { ValueOf } from '#/contracts/ValueOf';
import type { Wire } from '#/contracts/Wire';

/**
 * 'loan' and 'other' are subtypes too, so a value has to be compared with the list for its own
 * field.
 */
export const BankAccountTypes = {
  Depository: 'depository',
  Credit: 'credit',
  Loan: 'loan',
  Investment: 'investment',
  Other: 'other',
} as const;
export type BankAccountTypes = ValueOf<typeof BankAccountTypes>;

/**
 * The values are irregular and matched exactly: some have spaces, as in 'money market', some are
 * abbreviations, as in 'hsa', and case varies, as '401k' and '403B' show. None can be worked out
 * safely from its key.
 */
export const BankAccountSubTypes = {
  Checking: 'checking',
  Savings: 'savings',
  MoneyMarket: 'money market',
  Paypal: 'paypal',
  Prepaid: 'prepaid',
  CashManagement: 'cash management',
  CreditCard: 'credit card',
  Auto: 'auto',
  Business: 'business',
  Commercial: 'commercial',
  Construction: 'construction',
  Consumer: 'consumer',
  HomeEquity: 'home equity',
  Loan: 'loan',
  Mortgage: 'mortgage',
  Overdraft: 'overdraft',
  LineOfCredit: 'line of credit',
  Student: 'student',
  Other: 'other',
  Brokerage: 'brokerage',
  CryptoExchange: 'crypto exchange',
  FixedAnnuity: 'fixed annuity',
  LifeInsurance: 'life insurance',
  MutualFund: 'mutual fund',
  ProfitSharingPlan: 'profit sharing plan',
  Retirement: 'retirement',
  Roth: 'roth',
  HealthSavings: 'hsa',
  CertificateOfDeposit: 'cd',
  ElectronicBenefitTransfer: 'ebt',
  TaxAdvantagedCollegeSavings: '529',
  EmployerSponsoredMoneyPurchaseRetirement: '401a',
  StandardRetirement: '401k',
  NonProfitsAndSchoolsRetirement: '403B',
  TaxAdvantagedDeferredCompensation: '457b',
  IndividualSavings: 'cash isa',
  TaxAdvantagedEducation: 'education savings account',
  GuaranteedInvestmentCertificate: 'gic',
  TaxAdvantagedHealthReimbursementArrangement: 'health reimbursement arrangement',
  TraditionalIndividualRetirement: 'ira',
  NonCashIndividualSavings: 'isa',
  KeoghSelfEmployedRetirement: 'keogh',
  LifeIncomeFundRetirement: 'lif',
  LockedInRetirement: 'lira',
  LockedInRetirementIncomeFund: 'lrif',
  LockedInRetirementSavingsPlan: 'lrsp',
  NonTaxableBrokerage: 'non-taxable brokerage account',
  Annuity: 'other annuity',
  Insurance: 'other insurance',
  StandardPension: 'pension',
  PrescribedRegisteredRetirementIncomeFund: 'prif',
  QualifyingShare: 'qshr',
  RegisteredDisabilitySavingsPlan: 'rdsp',
  RegisteredEducationSavingsPlan: 'resp',
  RestrictedLifeIncomeFund: 'rlif',
  EmployerSponsoredRoth: 'roth 401k',
  RegisteredRetirementIncomeFund: 'rrif',
  RegisteredRetirementSavingsPlan: 'rrsp',
  SalaryReductionSimplifiedEmployeePensionPlan: 'sarsep',
  SimplifiedEmployeePension: 'sep ira',
  SavingsIncentiveEmployeesMatchPlan: 'simple ira',
  SelfInvestedPersonalPension: 'sipp',
  StandardStockPlan: 'stock plan',
  TaxFreeSavings: 'tfsa',
  TrusteeHeldAssets: 'trust',
  UniformGiftToMinorsAct: 'ugma',
  UniformTransfersToMinorsAct: 'utma',
  TaxDeferredCapitalAccumulationAnnuityContract: 'variable annuity',
} as const;
export type BankAccountSubTypes = ValueOf<typeof BankAccountSubTypes>;

export interface PlaidBankAccount {
  id: string;
  name: string;
  plaidItemId: string;
  institutionId: string;
  revisionNumber: number;
  availableFunds: number;
  currentFunds: number;
  currency: Currency;
  limit: number;
  /** The last digits of the account's number. */
  mask: string;
  isHardcoded: boolean;
  isDefault: boolean;
  corvaneUuid: string;
  status: AccountStatus;
  /**
   * Required, so the converter fills it even without a usable input. An Invalid Date is truthy:
   * check `getTime()` for NaN before formatting, because `toISOString` throws on it.
   */
  createdAt: Date;
  updatedAt: Date;
  /**
   * Optional, unlike the two dates above: an empty value leaves the key out, so test for
   * undefined.
   */
  lastCheckedAt?: Date;
}

/**
 * The input may lack dates despite its type, and nothing here throws for that. With `updatedAt`
 * null and `lastCheckedAt` empty, the result has an Invalid Date for the first and no key for the
 * second.
 */
export function bankAccountFromJson(json: Wire<PlaidBankAccount>): PlaidBankAccount {
  // The spread has to come first, since it still carries `createdAt` and `updatedAt` as strings
  // and would otherwise overwrite the converted dates. `??` replaces only null and undefined; an
  // empty string goes to `new Date` and gives an Invalid Date as well.
  return {
    ...(reviveDates(json, 'lastCheckedAt') as PlaidBankAccount),
    // `new Date(null)` would be 1970, so a missing date becomes an Invalid Date instead.
    createdAt: new Date(json.createdAt ?? NaN),
    updatedAt: new Date(json.updatedAt ?? NaN),
  };
}
