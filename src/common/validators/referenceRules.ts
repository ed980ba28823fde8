import type { CurrencyRules, ProviderRules } from '#/common/validators/providerRules';

/** The constraints on a payment reference. The minimum length is always 1. */
export interface ReferenceRule {
  maxLength: number;
  /** For display: the characters allowed besides letters, digits and spaces. */
  specialSymbols: string;
  /** Matches one allowed character. It must have the "g" flag. */
  allowedSymbols: RegExp;
}

type ReferenceRules = CurrencyRules<ReferenceRule>;

function rule(maxLength: number, specialSymbols: string, space = ' '): ReferenceRule {
  const escaped = specialSymbols.replace('-', '\\-');
  return {
    maxLength,
    specialSymbols,
    allowedSymbols: new RegExp(`[A-Za-z0-9${space}${escaped}]`, 'g'),
  };
}

export const PRINTABLE_ASCII = /[ -~]/g;

const RAILSBANK_REFERENCE_ALLOWED_SYMBOLS: ReferenceRules = {
  GBP: rule(18, '/?:().+#=!%&*<>;{@'),
  EUR: rule(35, "/-?:().,'+"),
};

const CRB_REFERENCE_ALLOWED_SYMBOLS = {
  USD: {
    maxLength: 10,
    specialSymbols: '^ !_\\-@\'`()#\\"*\\]+{}|~$%&,:.-\\\\',
    allowedSymbols: PRINTABLE_ASCII,
  },
} satisfies ReferenceRules;

const PAYNETICS_REFERENCE_ALLOWED_SYMBOLS: ReferenceRules = {
  BGN: rule(35, '/-?:().,+'),
  EUR: rule(35, '/-?:().,+'),
  GBP: rule(35, '/-?:().,\'+#=!"%&*<>;{@', '\\s'),
};

const EMI_REFERENCE_ALLOWED_SYMBOLS: ReferenceRules = {
  EUR: rule(35, "/-?:().,'+"),
};

/** If several providers support a currency, the one that is spread last wins. */
const DEMO_REFERENCE_ALLOWED_SYMBOLS: ReferenceRules = {
  ...PAYNETICS_REFERENCE_ALLOWED_SYMBOLS,
  ...RAILSBANK_REFERENCE_ALLOWED_SYMBOLS,
  ...CRB_REFERENCE_ALLOWED_SYMBOLS,
  ...EMI_REFERENCE_ALLOWED_SYMBOLS,
};

export const CRB_REFERENCE_RULE = CRB_REFERENCE_ALLOWED_SYMBOLS.USD;

export const REFERENCE_RULES: ProviderRules<ReferenceRule> = {
  mor: RAILSBANK_REFERENCE_ALLOWED_SYMBOLS,
  marqeta_crb: CRB_REFERENCE_ALLOWED_SYMBOLS,
  paynetics: PAYNETICS_REFERENCE_ALLOWED_SYMBOLS,
  marqeta_paynetics: PAYNETICS_REFERENCE_ALLOWED_SYMBOLS,
  marqeta_emi: EMI_REFERENCE_ALLOWED_SYMBOLS,
  demo: DEMO_REFERENCE_ALLOWED_SYMBOLS,
  'demo-2': DEMO_REFERENCE_ALLOWED_SYMBOLS,
  wirecard: {},
};
