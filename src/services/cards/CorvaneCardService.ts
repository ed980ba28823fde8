import type { CorvaneCardRecord } from '#/contracts/cards/genericCard';
import { UserCardStatus } from '#/contracts/cards/cardStatus';
import type {
  IssueCardsRequest,
  WalletProvisionAnswer,
  WalletProvisionRequest,
} from '#/contracts/records/cards';
import { reportError } from '#/platform/crashReporting';
import { call, callOnce } from '#/services/call';
import type { ApiClient } from '#/services/http/clients';
import { statusOf } from '#/services/http/errors';
import type { Attempt } from '#/services/http/sendOnce';
import { mainApi } from '#/services/paths';

const api = mainApi.cards;

/** Handles the cards that Corvane issues itself. */
export class CorvaneCardService {
  constructor(private readonly client: ApiClient) {}

  getOPC(cardId: string, request: WalletProvisionRequest): Promise<WalletProvisionAnswer> {
    return call(this.client, api.provisionWallet, { params: { cardId }, body: request });
  }

  getCard(cardId: string): Promise<CorvaneCardRecord> {
    return call(this.client, api.get, { params: { cardId } });
  }

  async getCards(): Promise<CorvaneCardRecord[]> {
    const { items } = await call(this.client, api.list);
    return items;
  }

  setCardName(cardId: string, name: string): Promise<void> {
    return call(this.client, api.setName, { params: { cardId }, body: { name } });
  }

  /** Returns whether the code was right. Only a 400 means a wrong code; other failures throw. */
  async activate(cardId: string, activationCode: string): Promise<boolean> {
    try {
      await call(this.client, api.activate, { params: { cardId }, body: { activationCode } });
      return true;
    } catch (error) {
      if (statusOf(error) === 400) return false;
      reportError(error);
      throw error;
    }
  }

  freeze(cardId: string): Promise<void> {
    return this.setStatus(cardId, UserCardStatus.BlockedByUser);
  }

  unfreeze(cardId: string): Promise<void> {
    return this.setStatus(cardId, UserCardStatus.Active);
  }

  issueCards(attempt: Attempt, request: IssueCardsRequest): Promise<unknown> {
    return callOnce(attempt, this.client, api.issue, { body: request });
  }

  private setStatus(cardId: string, status: UserCardStatus) {
    return call(this.client, api.setStatus, { params: { cardId }, body: { status } });
  }
}
