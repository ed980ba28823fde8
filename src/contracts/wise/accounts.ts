import type { ValueOf } from '#/contracts/ValueOf';

export const ConnectionStatus = {
  AccessTokenExpired: 'access_token_expired',
  RefreshTokenExpired: 'refresh_token_expired',
  UserAccountDeactivated: 'user_account_deactivated',
  ManuallyDisconnected: 'manually_disconnected',
  PendingVerification: 'pending_verification',
  InvalidConfiguration: 'invalid_configuration',
  Active: 'active',
} as const;
export type ConnectionStatus = ValueOf<typeof ConnectionStatus>;

export const WiseAccountEconomicArea = {
  EEA: 'eea',
  UK: 'uk',
  US: 'us',
  Other: 'other',
} as const;
export type WiseAccountEconomicArea = ValueOf<typeof WiseAccountEconomicArea>;

export const WiseAccountVerificationStatus = {
  Verified: 'verified',
  EvidenceRequired: 'evidence_required',
} as const;
export type WiseAccountVerificationStatus = ValueOf<typeof WiseAccountVerificationStatus>;

export const WiseProfileType = {
  Personal: 'personal',
  Business: 'business',
} as const;
export type WiseProfileType = ValueOf<typeof WiseProfileType>;

export const WiseMainSourceOfFunding = {
  REVENUE: 'REVENUE',
  BUSINESS_LOAN: 'BUSINESS_LOAN',
  FUNDING_AND_SHAREHOLDER_INVESTMENTS: 'FUNDING_AND_SHAREHOLDER_INVESTMENTS',
  INVESTMENT_INCOME: 'INVESTMENT_INCOME',
  DONATIONS: 'DONATIONS',
  GRANTS: 'GRANTS',
  OTHER: 'OTHER',
} as const;
export type WiseMainSourceOfFunding = ValueOf<typeof WiseMainSourceOfFunding>;

export const WiseBusinessUseCase = {
  INVESTING_IN_FUNDS_STOCKS_BONDS_OR_SIMILAR: 'INVESTING_IN_FUNDS_STOCKS_BONDS_OR_SIMILAR',
  DISTRIBUTING_COMPANY_PROFITS_OR_PAYING_DIVIDENDS:
    'DISTRIBUTING_COMPANY_PROFITS_OR_PAYING_DIVIDENDS',
  PAYING_MORTGAGE_BANK_LOAN_INSURANCE_OR_CREDIT: 'PAYING_MORTGAGE_BANK_LOAN_INSURANCE_OR_CREDIT',
  PAYING_FOR_GOODS_PROPERTIES_OR_SERVICES_ABROAD: 'PAYING_FOR_GOODS_PROPERTIES_OR_SERVICES_ABROAD',
  PAYING_RENT_OR_UTILITIES: 'PAYING_RENT_OR_UTILITIES',
  PAYING_SUPPLIERS_CONTRACTORS_OR_EMPLOYEES: 'PAYING_SUPPLIERS_CONTRACTORS_OR_EMPLOYEES',
  PAYING_TAX_ON_PROFIT_OR_PROPERTY: 'PAYING_TAX_ON_PROFIT_OR_PROPERTY',
  TRANSFER_WITHIN_COMPANY_OR_GROUP: 'TRANSFER_WITHIN_COMPANY_OR_GROUP',
  RECEIVE_INVESTMENTS_OR_FUNDS: 'RECEIVE_INVESTMENTS_OR_FUNDS',
  RECEIVE_PAYMENTS_FROM_CLIENTS: 'RECEIVE_PAYMENTS_FROM_CLIENTS',
  DONATION: 'DONATION',
  OTHER: 'OTHER',
} as const;
export type WiseBusinessUseCase = ValueOf<typeof WiseBusinessUseCase>;

/** Each member is a "from_to" range of amounts. The currency is not specified. */
export enum WiseMonthlyAnticipatedVolume {
  '0_1200',
  '1201_6000',
  '6001_12000',
  '12001_60000',
  '60001_120000',
  '120001_235000',
  '235001_600000',
  '600001_1200000',
  '1200001_6000000',
  '6000001_12000000',
  '12000001_+',
}

export const WiseIntendedCountriesIso3Code = {
  AND: 'and',
  ARE: 'are',
  ARG: 'arg',
  AUS: 'aus',
  AUT: 'aut',
  BEL: 'bel',
  BGD: 'bgd',
  BGR: 'bgr',
  BRA: 'bra',
  CAN: 'can',
  CHE: 'che',
  CHL: 'chl',
  CHN: 'chn',
  COL: 'col',
  CRI: 'cri',
  CYP: 'cyp',
  CZE: 'cze',
  DEU: 'deu',
  DNK: 'dnk',
  EGY: 'egy',
  ESP: 'esp',
  EST: 'est',
  FIN: 'fin',
  FRA: 'fra',
  GBR: 'gbr',
  GEO: 'geo',
  GHA: 'gha',
  GIB: 'gib',
  GRC: 'grc',
  GTM: 'gtm',
  HKG: 'hkg',
  HRV: 'hrv',
  HUN: 'hun',
  IDN: 'idn',
  IRL: 'irl',
  ISL: 'isl',
  ISR: 'isr',
  ITA: 'ita',
  JPN: 'jpn',
  KEN: 'ken',
  KOR: 'kor',
  LIE: 'lie',
  LKA: 'lka',
  LTU: 'ltu',
  LUX: 'lux',
  LVA: 'lva',
  MAR: 'mar',
  MCO: 'mco',
  MEX: 'mex',
  MLT: 'mlt',
  MYS: 'mys',
  NLD: 'nld',
  NOR: 'nor',
  NPL: 'npl',
  NZL: 'nzl',
  PAK: 'pak',
  PHL: 'phl',
  POL: 'pol',
  PRT: 'prt',
  ROU: 'rou',
  SGP: 'sgp',
  SMR: 'smr',
  SVK: 'svk',
  SVN: 'svn',
  SWE: 'swe',
  THA: 'tha',
  TUR: 'tur',
  TZA: 'tza',
  UGA: 'uga',
  UKR: 'ukr',
  URY: 'ury',
  USA: 'usa',
  VNM: 'vnm',
  ZAF: 'zaf',
  ZMB: 'zmb',
} as const;
export type WiseIntendedCountriesIso3Code = ValueOf<typeof WiseIntendedCountriesIso3Code>;
