import {
  isCardManagedByCorvane,
  mapCorvaneCardToGenericCard,
  mapLinkedCardToGenericCard,
  type CorvaneCardRecord,
  type GenericCard,
  type LinkedCardRecord,
} from '#/contracts/cards/genericCard';
import type { GenericUserCard } from '#/contracts/records/cards';

type CardIdentity = Pick<GenericCard, 'id' | 'linkedCardProvider'>;

/** Compares the kind as well, because a Corvane card and a linked card may share an id. */
export function cardsAreTheSame(a: CardIdentity, b: CardIdentity): boolean {
  return a.id === b.id && isCardManagedByCorvane(a) === isCardManagedByCorvane(b);
}

export function mapCorvaneUserCardToGenericUserCard(card: CorvaneCardRecord): GenericUserCard {
  return {
    ...mapCorvaneCardToGenericCard(card),
    digitalWalletTokens: card.digitalWalletTokens ?? [],
  };
}

export function mapLinkedCardToGenericUserCard(card: LinkedCardRecord): GenericUserCard {
  return { ...mapLinkedCardToGenericCard(card), digitalWalletTokens: [] };
}
