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

/** One card for all that are on their way, the linked ones being set up, then those in use. */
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

/** Stands for cards that were shipped: it has a face, but neither an id nor anything to spend. */
function fakeCard(isPhysical: boolean, cardStyle: CardStyle | undefined, t: TFunction) {
  const status = { display: t('cards:status.shipped'), value: CardStatus.Inactive };
  return { isPhysical, isTeamLinked: false, status, cardStyle } as AggregatedCard;
}
