import { useTranslation } from 'react-i18next';

import type { SpendPolicy } from '#/contracts/records/cards';
import type { countries } from '#/i18n/en/countries';
import { getMerchantRuleActionLabel } from '#/screens/cards/limits/getMerchantRuleActionLabel';
import { LimitItem } from '#/screens/cards/limits/LimitItem';
import { MerchantsList } from '#/screens/cards/limits/MerchantsList';
import { StringListDetails } from '#/screens/cards/limits/StringListDetails';
import { TimeLimitDetails } from '#/screens/cards/limits/TimeLimitDetails';

type CountryCode = keyof typeof countries;

/** Lists the card's country, time and merchant limits. */
export function AdvancedLimits({ policy }: { policy: SpendPolicy }) {
  const { t } = useTranslation();
  const { countryLimit, merchantRules, timeLimit } = policy;
  const countryRule = t(
    `cards:policies.advancedCardLimits.limitType.${countryLimit?.type === 'blacklist' ? 'blacklist' : 'whitelist'}`,
  );
  return (
    <>
      {countryLimit && (
        <LimitItem
          active={countryLimit.countries.length > 0}
          name={t('cards:policies.advancedCardLimits.countryLimits.description')}
          value={countryRule}
          detailsElement={
            <StringListDetails
              items={countryLimit.countries.map(({ code }) =>
                t(`countries:${code as CountryCode}`),
              )}
              hiddenItemsTitle={countryRule}
            />
          }
        />
      )}
      {timeLimit && (
        <LimitItem
          active={timeLimit.days.length > 0}
          name={t('cards:policies.advancedCardLimits.timeLimits.description')}
          value={t('cards:policies.advancedCardLimits.timeLimits.allowedDuring')}
          detailsElement={<TimeLimitDetails timeLimit={timeLimit} />}
        />
      )}
      {merchantRules && (
        <LimitItem
          active={merchantRules.merchants.length > 0 && Boolean(merchantRules.action)}
          name={t('cards:policies.advancedCardLimits.merchantLimits.description')}
          value={getMerchantRuleActionLabel(merchantRules.action, t) ?? ''}
          detailsElement={
            <MerchantsList
              merchants={merchantRules.merchants.map(({ merchantName }) => merchantName)}
            />
          }
        />
      )}
    </>
  );
}
