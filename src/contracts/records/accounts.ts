import type { AccountStatus } from '#/contracts/accounts/accountStatus';
import type { Role } from '#/contracts/accounts/roles';

export interface ExpenseTypeRule {
  isEnabled: boolean;
  roles: Role[];
}

export interface AccountConfig {
  expenseTypes?: Partial<
    Record<'bank' | 'cash' | 'reimbursable' | 'mileage' | 'perDiem', ExpenseTypeRule>
  >;
  perDiem?: object;
  cardRequest?: object;
  cardRequestInstructions?: string;
  purchaseOrders?: { allowedRoles: Role[] };
  teams?: object;
  accountDisplayName?: string;
}

export interface Account {
  id: string;
  name: string;
  status: AccountStatus;
  /** By `AccountFeatures` name; most are flags, some carry a text or a list. */
  features?: Record<string, unknown>;
  config?: AccountConfig;
  defaultProvider?: string;
  demo?: boolean;
  isLiteKybAccount?: boolean;
  baseCurrency: string;
  countryCode: string;
  country?: string;
  city?: string;
  address?: string;
  postalCode?: string;
  vat?: string;
}
