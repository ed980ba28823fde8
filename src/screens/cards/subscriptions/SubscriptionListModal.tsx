import type { CardsScreenStore } from '#/stores/cardsScreen/CardsScreenStore';
import type { SubscriptionStore } from '#/stores/subscriptions/SubscriptionStore';

/** Keeps the place of what is still to come. */
export function SubscriptionListModal(_props: {
  screenStore: CardsScreenStore;
  subscriptionStore: SubscriptionStore;
}) {
  return null;
}
