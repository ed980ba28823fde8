import type { BalanceType } from '#/contracts/balances/balanceType';

export interface Balance {
  id: string;
  currency: string;
  type: BalanceType;
  /** Set on balances that carry credit. */
  credit?: object | null;
  actualFunds?: { available: number };
  totalCalculatedFunds: { available: number };
}

export interface OpenBankingAccount {
  id: string;
  currency: string;
  isDefault: boolean;
  availableFunds: number;
}
