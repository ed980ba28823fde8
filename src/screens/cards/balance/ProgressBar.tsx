import type { SubscriptionRecord } from '#/contracts/records/subscriptions';
import type { AggregatedCard } from '#/stores/cards/AggregatedCard';

/** Keeps the place of what is still to come. */
export function ProgressBar(_props: { card: AggregatedCard; subscriptions: SubscriptionRecord[] }) {
  return null;
}
