import { isCardManagedByCorvane, type GenericCard } from '#/contracts/cards/genericCard';
import type {
  GenericUserCard,
  IssueCardsRequest,
  WalletProvisionAnswer,
  WalletProvisionRequest,
} from '#/contracts/records/cards';
import { reportError } from '#/platform/crashReporting';
import {
  mapCorvaneUserCardToGenericUserCard,
  mapLinkedCardToGenericUserCard,
} from '#/services/cards/cardMappers';
import { CorvaneCardService } from '#/services/cards/CorvaneCardService';
import { LinkedCardService } from '#/services/cards/LinkedCardService';
import { NoUsableRecord } from '#/services/http/answers';
import type { ApiClient } from '#/services/http/clients';
import type { Attempt } from '#/services/http/sendOnce';

/** One interface for both Corvane cards and linked cards. */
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

  /** Skips malformed cards. They fail the load only if neither list has a valid card. */
  async getCards(includeLinked = false): Promise<GenericUserCard[]> {
    const unusable: NoUsableRecord[] = [];
    const leaveOut = (error: unknown) => {
      if (!(error instanceof NoUsableRecord)) throw error;
      unusable.push(error);
      return [];
    };
    const [cards, linkedCards] = await Promise.all([
      this.corvaneCardService.getCards().catch(leaveOut),
      includeLinked ? this.linkedCardService.getCards().catch(leaveOut) : [],
    ]);
    if (unusable[0] && !cards.length && !linkedCards.length) throw unusable[0];
    unusable.forEach((error) => reportError(error));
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
