import { assertUnreachable } from '#/common/assertUnreachable';
import type { SpendPolicy } from '#/contracts/records/cards';

export enum AdvancedControls {
  OnlinePayments = 'onlinePayments',
  AtmWithdrawals = 'atmWithdrawals',
  DailyLimit = 'dailyLimit',
  SingleTransactionLimit = 'singleTransactionLimit',
  AutoBlockingCards = 'autoBlockingCards',
  Merchant = 'merchant',
  DayAndTime = 'dayAndTime',
  CountryAndRegion = 'countryAndRegion',
}

export const AdvancedControlsInOrder = Object.values(AdvancedControls);

export function isControlActive(control: AdvancedControls, policy?: SpendPolicy): boolean {
  switch (control) {
    case AdvancedControls.OnlinePayments:
      return Boolean(policy?.allowOnlinePayments);
    case AdvancedControls.AtmWithdrawals:
      return Boolean(policy?.allowCash);
    case AdvancedControls.DailyLimit:
      return Boolean(policy?.dailyLimit);
    case AdvancedControls.SingleTransactionLimit:
      return Boolean(policy?.singleTransactionLimit);
    case AdvancedControls.AutoBlockingCards:
      return Boolean(policy?.autoBlockingRules);
    case AdvancedControls.Merchant:
      return Boolean(policy?.merchantRules);
    case AdvancedControls.DayAndTime:
      return Boolean(policy?.timeLimit);
    case AdvancedControls.CountryAndRegion:
      return Boolean(policy?.countryLimit);
    default:
      return assertUnreachable(control);
  }
}
