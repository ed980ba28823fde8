import type {
  CorvaneCardRecord,
  GenericCard,
  LinkedCardRecord,
} from '#/contracts/cards/genericCard';
import type { PaymentSourceType } from '#/contracts/payments/paymentSources';
import type * as Subscriptions from '#/contracts/subscriptions/Subscriptions';

export interface MoneyAmount {
  value: number;
  currency: string;
}

export interface SupplierLogo {
  name: string;
  url: string;
}

export interface SubscriptionExpense {
  id: string;
  createdAt: Date;
  paymentDate?: Date;
}

/** A recurring charge that the platform recognised. */
export interface SubscriptionRecord {
  id: string;
  supplierName: string;
  description: string;
  logo?: SupplierLogo;
  card?: GenericCard;
  paymentSourceType: PaymentSourceType;
  status: Subscriptions.SubscriptionStatus;
  createdAt: Date;
  nextDueDate: Date;
  frequencyType: Subscriptions.SubscriptionFrequencyType;
  /** Months between the charges of a monthly subscription. */
  frequencyCount: number;
  dayNumber: number;
  baseMonthNumber?: number;
  amount: MoneyAmount;
  /** What the card is charged, in its own currency. */
  userAmount?: MoneyAmount;
  baseAmount?: number;
  expenses: SubscriptionExpense[];
  owner?: { id: string; name?: string; createdAt: Date };
}

/** What the platform sends: ids may be numbers, dates are texts, the card is of its own kind. */
export interface SubscriptionWireRecord extends Omit<
  SubscriptionRecord,
  'card' | 'createdAt' | 'nextDueDate' | 'expenses' | 'owner'
> {
  createdAt: string;
  nextDueDate: string;
  expenses: { id: string | number; createdAt: string; paymentDate?: string }[];
  owner?: { id: string; name?: string; createdAt: string };
  card?: CorvaneCardRecord | LinkedCardRecord;
}
