import type { AccountStatus } from '#/contracts/accounts/accountStatus';
import type { Role } from '#/contracts/accounts/roles';

export interface ExpenseTypeRule {
  readonly isEnabled: boolean;
  readonly roles: readonly Role[];
}

export interface AccountConfig {
  readonly expenseTypes?: Partial<
    Readonly<Record<'bank' | 'cash' | 'reimbursable' | 'mileage' | 'perDiem', ExpenseTypeRule>>
  >;
  readonly perDiem?: object;
  readonly cardRequest?: object;
  readonly cardRequestInstructions?: string;
  readonly purchaseOrders?: { readonly allowedRoles: readonly Role[] };
  readonly teams?: object;
  readonly accountDisplayName?: string;
}

export interface Account {
  readonly id: string;
  readonly name: string;
  readonly status: AccountStatus;
  /** Keyed by `AccountFeatures` name. Most values are booleans, but some are strings or lists. */
  readonly features?: Readonly<Record<string, unknown>>;
  readonly config?: AccountConfig;
  readonly defaultProvider?: string;
  readonly demo?: boolean;
  readonly isLiteKybAccount?: boolean;
  readonly baseCurrency: string;
  readonly countryCode: string;
  readonly country?: string;
  readonly city?: string;
  readonly address?: string;
  readonly postalCode?: string;
  readonly vat?: string;
}
