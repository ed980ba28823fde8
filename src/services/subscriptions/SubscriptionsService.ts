import {
  mapCorvaneCardToGenericCard,
  mapLinkedCardToGenericCard,
  type CorvaneCardRecord,
  type GenericCard,
  type LinkedCardRecord,
} from '#/contracts/cards/genericCard';
import { PaymentSourceType } from '#/contracts/payments/paymentSources';
import type {
  SubscriptionRecord,
  SubscriptionWireRecord,
  SupplierLogo,
} from '#/contracts/records/subscriptions';
import type { Wire } from '#/contracts/Wire';
import { call } from '#/services/call';
import { reviveLinkedCard } from '#/services/cards/LinkedCardService';
import type { ApiClient } from '#/services/http/clients';
import { mainApi } from '#/services/paths';
import { withDates } from '#/services/withDates';

/** Logos are only decoration, so their request gets a short timeout. */
const LOGOS_TIMEOUT = 5000;

export class SubscriptionsService {
  constructor(private readonly client: ApiClient) {}

  async getSubscriptions(): Promise<SubscriptionRecord[]> {
    const { items } = await call(this.client, mainApi.subscriptions.list);
    return items.map(reviveSubscription);
  }

  async getLogos(supplierNames: string[]): Promise<SupplierLogo[]> {
    const { items } = await call(this.client, mainApi.subscriptions.logos, {
      query: supplierNames.map((name) => `supplierNames=${encodeURIComponent(name)}`).join('&'),
      timeout: LOGOS_TIMEOUT,
    });
    return items;
  }
}

function reviveSubscription({
  card,
  owner,
  expenses,
  ...subscription
}: SubscriptionWireRecord): SubscriptionRecord {
  return {
    ...withDates(subscription, 'createdAt', 'nextDueDate'),
    expenses: expenses.map((expense) => ({
      ...withDates(expense, 'createdAt', 'paymentDate'),
      id: String(expense.id),
    })),
    ...(owner && { owner: withDates(owner, 'createdAt') }),
    ...(card && { card: reviveCard(subscription.paymentSourceType, card) }),
  };
}

function reviveCard(
  source: PaymentSourceType,
  record: CorvaneCardRecord | LinkedCardRecord,
): GenericCard | undefined {
  const card = { ...record, id: String(record.id) };
  switch (source) {
    case PaymentSourceType.Card:
      return mapCorvaneCardToGenericCard(
        withDates(card as CorvaneCardRecord, 'createdAt', 'issuedOn', 'lastTransactionDate'),
      );
    case PaymentSourceType.LinkedCard:
      return mapLinkedCardToGenericCard(reviveLinkedCard(card as Wire<LinkedCardRecord>));
    default:
      return undefined;
  }
}
