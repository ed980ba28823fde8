import type { BalanceType } from '#/contracts/balances/balanceType';

export interface Balance {
  readonly id: string;
  readonly currency: string;
  readonly type: BalanceType;
  /** This is set only on credit balances. */
  readonly credit?: object | null;
  readonly actualFunds?: { readonly available: number };
  readonly totalCalculatedFunds: { readonly available: number };
}

export interface OpenBankingAccount {
  readonly id: string;
  readonly currency: string;
  readonly isDefault: boolean;
  readonly availableFunds: number;
}
