import type { GenericUserCard } from '#/contracts/records/cards';
import type { CardRequestRecord } from '#/contracts/records/requests';

/** What is under way on a card. */
export interface CardFlags {
  isActivating: boolean;
  isFreezing: boolean;
  isUnfreezing: boolean;
}

export interface CardAggregateData {
  /** Requests on this card that wait for an approval. */
  fundRequest?: CardRequestRecord;
  atmRequest?: CardRequestRecord;
  canBeAddedToApplePay: boolean;
  isAddedToApplePay: boolean;
}

/** A card as the screens show it. */
export interface AggregatedCard extends GenericUserCard, CardAggregateData, CardFlags {
  /** Whatever is done with the card is done there, although another account may be current by then. */
  accountId: string;
}
