import { BalanceType } from '#/contracts/balances/balanceType';
import type { Balance, OpenBankingAccount } from '#/contracts/records/balances';
import { byId } from './byId';
import type { Writable } from './Writable';

export type AccountBalance = Writable<Balance> & { accountId: string };

const balance = (
  id: string,
  accountId: string,
  currency: string,
  available: number,
): AccountBalance => ({
  id,
  accountId,
  currency,
  type: BalanceType.Debit,
  credit: null,
  actualFunds: { available },
  totalCalculatedFunds: { available },
});

const creditBalance = (
  id: string,
  accountId: string,
  currency: string,
  available: number,
): AccountBalance => ({
  ...balance(id, accountId, currency, available),
  type: BalanceType.Credit,
  credit: { limit: 20_000 },
});

export const createBalances = (): Record<string, AccountBalance> =>
  byId([
    balance('uk-gbp', 'halden-uk', 'GBP', 48_250.4),
    creditBalance('uk-gbp-credit', 'halden-uk', 'GBP', 12_000),
    // Too little for the cards that it funds.
    balance('uk-eur', 'halden-uk', 'EUR', 140),
    balance('de-eur', 'halden-de', 'EUR', 31_980.75),
    balance('us-usd', 'halden-us', 'USD', 22_400),
  ]);

/** The accounts at other banks that the companies connected. */
export const createBankConnections = (): Record<
  string,
  OpenBankingAccount & { accountId: string }
> =>
  byId([
    {
      id: 'uk-bank-gbp',
      accountId: 'halden-uk',
      currency: 'GBP',
      isDefault: true,
      availableFunds: 86_310.22,
    },
    {
      id: 'uk-bank-gbp-savings',
      accountId: 'halden-uk',
      currency: 'GBP',
      isDefault: false,
      availableFunds: 150_000,
    },
    {
      id: 'us-bank-usd',
      accountId: 'halden-us',
      currency: 'USD',
      isDefault: true,
      availableFunds: 64_120.9,
    },
  ]);
