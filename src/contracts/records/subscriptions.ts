import type {
  CorvaneCardRecord,
  GenericCard,
  LinkedCardRecord,
} from '#/contracts/cards/genericCard';
import type { PaymentSourceType } from '#/contracts/payments/paymentSources';
import type * as Subscriptions from '#/contracts/subscriptions/Subscriptions';

export interface MoneyAmount {
  readonly value: number;
  readonly currency: string;
}

export interface SupplierLogo {
  readonly name: string;
  readonly url: string;
}

export interface SubscriptionExpense {
  readonly id: string;
  readonly createdAt: Date;
  readonly paymentDate?: Date;
}

/** A recurring charge that the platform recognised. */
export interface SubscriptionRecord {
  readonly id: string;
  readonly supplierName: string;
  readonly description: string;
  readonly logo?: SupplierLogo;
  readonly card?: GenericCard;
  readonly paymentSourceType: PaymentSourceType;
  readonly status: Subscriptions.SubscriptionStatus;
  readonly createdAt: Date;
  readonly nextDueDate: Date;
  readonly frequencyType: Subscriptions.SubscriptionFrequencyType;
  /** Months between the charges of a monthly subscription. */
  readonly frequencyCount: number;
  readonly dayNumber: number;
  readonly baseMonthNumber?: number;
  readonly amount: MoneyAmount;
  /** The amount charged to the card, in the card's currency. */
  readonly userAmount?: MoneyAmount;
  readonly baseAmount?: number;
  readonly expenses: readonly SubscriptionExpense[];
  readonly owner?: { readonly id: string; readonly name?: string; readonly createdAt: Date };
}

/**
 * A subscription as the API returns it: ids may be numbers, dates are strings, and the card is not
 * yet a `GenericCard`.
 */
export interface SubscriptionWireRecord extends Omit<
  SubscriptionRecord,
  'card' | 'createdAt' | 'nextDueDate' | 'expenses' | 'owner'
> {
  readonly createdAt: string;
  readonly nextDueDate: string;
  readonly expenses: readonly {
    readonly id: string | number;
    readonly createdAt: string;
    readonly paymentDate?: string;
  }[];
  readonly owner?: { readonly id: string; readonly name?: string; readonly createdAt: string };
  readonly card?: CorvaneCardRecord | LinkedCardRecord;
}
