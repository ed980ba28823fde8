import { isCardManagedByCorvane, type GenericCard } from '#/contracts/cards/genericCard';
import type { CardIdPayload } from '#/contracts/records/requests';

export interface CardIds {
  cardId?: string | null;
  linkedCardId?: string | null;
}

/** Throws unless exactly one id is set: a request is for a Corvane card or for a linked card. */
export function resolveCardIdPayload(
  cardId: CardIds['cardId'],
  linkedCardId: CardIds['linkedCardId'],
): CardIdPayload {
  if (cardId && !linkedCardId) return { cardId };
  if (linkedCardId && !cardId) return { linkedCardId };
  throw new Error('Exactly one card Id is required');
}

export function resolveCardIdPayloadFromCard(
  card: Pick<GenericCard, 'id' | 'linkedCardProvider'>,
): CardIdPayload {
  return isCardManagedByCorvane(card) ? { cardId: card.id } : { linkedCardId: card.id };
}

export function resolveRequestRequiredCardId({ cardId, linkedCardId }: CardIds): {
  cardId: string;
  isCardManagedByCorvane: boolean;
} {
  const payload = resolveCardIdPayload(cardId, linkedCardId);
  return payload.cardId === undefined
    ? { cardId: payload.linkedCardId, isCardManagedByCorvane: false }
    : { cardId: payload.cardId, isCardManagedByCorvane: true };
}
