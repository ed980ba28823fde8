import type { TFunction } from 'i18next';

import { CardStatus } from '#/contracts/cards/cardStatus';
import { CardStyle } from '#/contracts/cards/cardStyle';
import { isCardManagedByCorvane } from '#/contracts/cards/genericCard';
import type { Provider } from '#/contracts/payments/providers';
import type { AggregatedCard } from '#/stores/cards/AggregatedCard';
import type { CardStore } from '#/stores/cards/CardStore';

const beingSetUp: ReadonlySet<CardStatus> = new Set([
  CardStatus.CardholderAdditionalDataRequired,
  CardStatus.Issuing,
]);

/** Returns one placeholder for all shipped cards, then linked cards in setup, then active cards. */
export function carouselCards(cardStore: CardStore, t: TFunction): AggregatedCard[] {
  const { activeCards, inactiveCards, paymentProvider } = cardStore;
  const linked = (cardStore.cards ?? []).filter(
    (card) => !isCardManagedByCorvane(card) && beingSetUp.has(card.status.value),
  );
  const [shipped] = inactiveCards;
  const placeholder = shipped && {
    ...fakeCard(shipped.isPhysical, shipped.cardStyle && CardStyle.metalGreen, t),
    paymentProvider: paymentProvider as Provider,
  };
  return [...(placeholder ? [placeholder] : []), ...linked, ...activeCards];
}

/** Builds the placeholder for shipped cards. It has a design, but no id or balance. */
function fakeCard(isPhysical: boolean, cardStyle: CardStyle | undefined, t: TFunction) {
  const status = { display: t('cards:status.shipped'), value: CardStatus.Inactive };
  return { isPhysical, isTeamLinked: false, status, cardStyle } as AggregatedCard;
}
