import type { TFunction } from 'i18next';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';

import { assertUnreachable } from '#/common/assertUnreachable';
import type { SpendPolicy } from '#/contracts/records/cards';
import { formatAmount } from '#/i18n/amounts';
import type { CountryCode } from '#/i18n/countries';
import { getMerchantRuleActionLabel } from '#/screens/cards/limits/getMerchantRuleActionLabel';
import { StringListDetails } from '#/screens/cards/limits/StringListDetails';
import { TimeLimitDetails } from '#/screens/cards/limits/TimeLimitDetails';

import { AdvancedControls, isControlActive } from './advancedControls';
import { SpendPolicyItem } from './SpendPolicyItem';

interface Props {
  control: AdvancedControls;
  policy: SpendPolicy;
  currency?: string;
}

export function ControlLine({ control, policy, currency }: Props) {
  const { t } = useTranslation();
  const line = describe(control, policy, currency, t);
  return line && <SpendPolicyItem withIcon active={isControlActive(control, policy)} {...line} />;
}

interface Line {
  active?: boolean;
  label: string;
  value?: string;
  detailsElement?: ReactNode;
}

function describe(
  control: AdvancedControls,
  policy: SpendPolicy,
  currency: string | undefined,
  t: TFunction,
): Line | undefined {
  switch (control) {
    case AdvancedControls.OnlinePayments:
      return { label: t('cards:issue.onlinePayments') };
    case AdvancedControls.AtmWithdrawals:
      return describeCash(policy, t);
    case AdvancedControls.DailyLimit:
      return {
        label: t('cards:policies.dailyLimit'),
        value: formatAmount(policy.dailyLimit, currency),
      };
    case AdvancedControls.SingleTransactionLimit:
      return {
        label: t('cards:policies.transactionLimit'),
        value: formatAmount(policy.singleTransactionLimit, currency),
      };
    case AdvancedControls.AutoBlockingCards:
      return undefined;
    case AdvancedControls.Merchant:
      return describeMerchants(policy, t);
    case AdvancedControls.DayAndTime:
      return {
        label: t('cards:policies.advancedCardLimits.timeLimits.description'),
        value: t('cards:policies.advancedCardLimits.timeLimits.allowedDuring'),
        detailsElement: policy.timeLimit && <TimeLimitDetails timeLimit={policy.timeLimit} />,
      };
    case AdvancedControls.CountryAndRegion:
      return describeCountries(policy, t);
    default:
      return assertUnreachable(control);
  }
}

/** ATM withdrawals by request make the line active, but its value shows only with `allowCash`. */
function describeCash({ allowCash, allowAtmRequestsWithdrawal }: SpendPolicy, t: TFunction): Line {
  const when = allowAtmRequestsWithdrawal ? 'cards:atmByRequest' : 'cards:atmAlwaysAllowed';
  return {
    active: Boolean(allowCash || allowAtmRequestsWithdrawal),
    label: t('cards:atm'),
    value: allowCash ? t(when) : undefined,
  };
}

function describeMerchants({ merchantRules }: SpendPolicy, t: TFunction): Line {
  const value = getMerchantRuleActionLabel(merchantRules?.action, t);
  const names = merchantRules?.merchants.map(({ merchantName }) => merchantName) ?? [];
  return {
    label: t('cards:policies.advancedCardLimits.merchantLimits.description'),
    value,
    detailsElement: <StringListDetails items={names} hiddenItemsTitle={value ?? ''} />,
  };
}

function describeCountries({ countryLimit }: SpendPolicy, t: TFunction): Line {
  const label = t('cards:policies.advancedCardLimits.countryLimits.description');
  if (!countryLimit) return { label };
  const value = t(`cards:policies.advancedCardLimits.limitType.${countryLimit.type}`);
  const names = countryLimit.countries.map(({ code }) => t(`countries:${code as CountryCode}`));
  return {
    label,
    value,
    detailsElement: <StringListDetails items={names} hiddenItemsTitle={value} />,
  };
}
