import { UserCardStatus } from '#/contracts/cards/cardStatus';
import type { LinkedCardRecord } from '#/contracts/cards/genericCard';
import type { Wire } from '#/contracts/Wire';
import { call, callOnce } from '#/services/call';
import type { ApiClient } from '#/services/http/clients';
import { absentWhenNotFound } from '#/services/http/errors';
import type { Attempt } from '#/services/http/sendOnce';
import { mainApi } from '#/services/paths';
import { withDates } from '#/services/withDates';

const api = mainApi.linkedCards;

/** Handles cards from other issuers that the company has linked to Corvane. */
export class LinkedCardService {
  constructor(private readonly client: ApiClient) {}

  getCard(cardId: string): Promise<LinkedCardRecord | undefined> {
    return absentWhenNotFound(async () =>
      reviveLinkedCard(await call(this.client, api.get, { params: { cardId } })),
    );
  }

  async getCards(): Promise<LinkedCardRecord[]> {
    const { items } = await call(this.client, api.list);
    return items.map(reviveLinkedCard);
  }

  issueLinkedCards(attempt: Attempt, request: object): Promise<unknown> {
    return callOnce(attempt, this.client, api.issue, { body: request });
  }

  setCardName(cardId: string, name: string): Promise<void> {
    return call(this.client, api.setName, { params: { cardId }, body: { name } });
  }

  /** Only its own issuer can activate a linked card. */
  async activate(): Promise<never> {
    throw new Error('Method not implemented.');
  }

  freeze(cardId: string): Promise<void> {
    return this.setStatus(cardId, UserCardStatus.BlockedByUser);
  }

  unfreeze(cardId: string): Promise<void> {
    return this.setStatus(cardId, UserCardStatus.Active);
  }

  private setStatus(cardId: string, status: UserCardStatus) {
    return call(this.client, api.setStatus, { params: { cardId }, body: { status } });
  }
}

export function reviveLinkedCard(card: Wire<LinkedCardRecord>): LinkedCardRecord {
  return withDates(card, 'createdAt', 'issuedOn', 'closedAt', 'lastTransactionDate');
}
