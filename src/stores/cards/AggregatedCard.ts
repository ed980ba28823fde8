import type { GenericUserCard } from '#/contracts/records/cards';
import type { CardRequestRecord } from '#/contracts/records/requests';

/** The status changes that are in progress on a card. */
export interface CardFlags {
  isActivating: boolean;
  isFreezing: boolean;
  isUnfreezing: boolean;
}

export interface CardAggregateData {
  /** This card's requests that are waiting for approval. */
  fundRequest?: CardRequestRecord;
  atmRequest?: CardRequestRecord;
  canBeAddedToApplePay: boolean;
  isAddedToApplePay: boolean;
}

/** A card as the screens show it. */
export interface AggregatedCard extends GenericUserCard, CardAggregateData, CardFlags {
  /** Actions on the card use this account, even if the user has switched to another since. */
  accountId: string;
}
