import {
  createGenericNameValidator,
  createGenericNameValidatorWithErrors,
  withErrorsConfig,
  type NameValidationConfig,
} from '#/common/validators/names';
import {
  findRule,
  type ProviderAndCurrency,
  type ProviderRules,
} from '#/common/validators/providerRules';

const anyName = (maxNameLength?: number): NameValidationConfig => ({
  allowedSymbols: '\\d\\D ',
  minNameLength: 1,
  maxNameLength,
  minWordsCount: 1,
  transliterate: false,
});

const mor = anyName(50);
const marqetaCrb = anyName(50);
const paynetics = anyName(35);
const payneticsSEPA = anyName(140);
const emi = anyName(70);
const demo = anyName();

export const morDefaultConfig = withErrorsConfig(mor);
export const marqetaCrbDefaultConfig = withErrorsConfig(marqetaCrb);
export const payneticsDefaultConfig = withErrorsConfig(paynetics);
export const payneticsSEPAConfig = withErrorsConfig(payneticsSEPA);
export const emiDefaultConfig = withErrorsConfig(emi);
export const demoDefaultConfig = withErrorsConfig(demo);

const CONFIGS: ProviderRules<NameValidationConfig> = {
  mor: { GBP: mor, EUR: mor },
  marqeta_crb: { USD: marqetaCrb },
  paynetics: { BGN: paynetics, GBP: paynetics, EUR: payneticsSEPA },
  marqeta_paynetics: { BGN: paynetics, GBP: paynetics, EUR: payneticsSEPA },
  marqeta_emi: { EUR: emi },
  demo: { BGN: demo, USD: demo, EUR: demo, GBP: demo },
  'demo-2': { BGN: demo, USD: demo, EUR: demo, GBP: demo },
  wirecard: {},
};

/** Returns undefined if the provider does not support payments in the currency. */
export function createAccountHolderNameValidator(pair: ProviderAndCurrency) {
  const config = findRule(CONFIGS, pair);
  return config && createGenericNameValidator(config);
}

export function createAccountHolderNameValidatorWithErrors(pair: ProviderAndCurrency) {
  const config = findRule(CONFIGS, pair);
  return config && createGenericNameValidatorWithErrors(withErrorsConfig(config));
}
