import type { TFunction } from 'i18next';

import { MerchantRuleAction } from '#/contracts/cards/SpendPolicies';

export function getMerchantRuleActionLabel(
  action: MerchantRuleAction | undefined,
  t: TFunction,
): string | undefined {
  switch (action) {
    case MerchantRuleAction.Allow:
      return t('cards:policies.advancedCardLimits.limitType.whitelist');
    case MerchantRuleAction.Block:
      return t('cards:policies.advancedCardLimits.limitType.blacklist');
    default:
      return undefined;
  }
}
