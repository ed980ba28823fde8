import { isCardManagedByCorvane, type GenericCard } from '#/contracts/cards/genericCard';
import type {
  GenericUserCard,
  IssueCardsRequest,
  WalletProvisionAnswer,
  WalletProvisionRequest,
} from '#/contracts/records/cards';
import {
  mapCorvaneUserCardToGenericUserCard,
  mapLinkedCardToGenericUserCard,
} from '#/services/cards/cardMappers';
import { CorvaneCardService } from '#/services/cards/CorvaneCardService';
import { LinkedCardService } from '#/services/cards/LinkedCardService';
import type { ApiClient } from '#/services/http/clients';
import type { Attempt } from '#/services/http/sendOnce';

/** Both families of cards as one. */
export class CardService {
  readonly corvaneCardService: CorvaneCardService;
  readonly linkedCardService: LinkedCardService;

  constructor(client: ApiClient) {
    this.corvaneCardService = new CorvaneCardService(client);
    this.linkedCardService = new LinkedCardService(client);
  }

  getCard(card: GenericCard): Promise<GenericUserCard | undefined> {
    return this.getCardById(isCardManagedByCorvane(card), card.id);
  }

  async getCardById(
    isManagedByPlatform: boolean,
    id: string,
  ): Promise<GenericUserCard | undefined> {
    if (isManagedByPlatform) {
      return mapCorvaneUserCardToGenericUserCard(await this.corvaneCardService.getCard(id));
    }
    const card = await this.linkedCardService.getCard(id);
    return card && mapLinkedCardToGenericUserCard(card);
  }

  async getCards(includeLinked = false): Promise<GenericUserCard[]> {
    const [cards, linkedCards] = await Promise.all([
      this.corvaneCardService.getCards(),
      includeLinked ? this.linkedCardService.getCards() : [],
    ]);
    return [
      ...cards.map(mapCorvaneUserCardToGenericUserCard),
      ...linkedCards.map(mapLinkedCardToGenericUserCard),
    ];
  }

  issueCards(attempt: Attempt, request: IssueCardsRequest): Promise<unknown> {
    return this.corvaneCardService.issueCards(attempt, request);
  }

  setCardName(card: GenericCard, name: string): Promise<void> {
    return this.serviceOf(card).setCardName(card.id, name);
  }

  activate(card: GenericCard, activationCode: string): Promise<boolean> {
    return this.serviceOf(card).activate(card.id, activationCode);
  }

  freeze(card: GenericCard): Promise<void> {
    return this.serviceOf(card).freeze(card.id);
  }

  unfreeze(card: GenericCard): Promise<void> {
    return this.serviceOf(card).unfreeze(card.id);
  }

  getOPC(card: GenericCard, request: WalletProvisionRequest): Promise<WalletProvisionAnswer> {
    return this.corvaneCardService.getOPC(card.id, request);
  }

  private serviceOf(card: GenericCard): CorvaneCardService | LinkedCardService {
    return isCardManagedByCorvane(card) ? this.corvaneCardService : this.linkedCardService;
  }
}
