import type { IssueCardsRequest } from '#/contracts/records/cards';
import type { CardService } from '#/services/cards/CardService';
import { mayHaveGotThrough } from '#/services/http/OneTimeCalls';

/**
 * Has the platform issue cards. Others' cards can't be looked up: after an attempt without an answer
 * only the user can find out whether there is one.
 */
export class CardIssuing {
  private readonly inDoubt = new Set<string>();

  async issue(service: CardService, request: IssueCardsRequest): Promise<void> {
    try {
      await service.issueCards(request);
      this.settle(request);
    } catch (error) {
      if (mayHaveGotThrough(error)) this.inDoubt.add(ownersOf(request));
      throw error;
    }
  }

  isInDoubt(request: IssueCardsRequest): boolean {
    return this.inDoubt.has(ownersOf(request));
  }

  settle(request: IssueCardsRequest) {
    this.inDoubt.delete(ownersOf(request));
  }

  forget() {
    this.inDoubt.clear();
  }
}

/** The form may have been changed between two attempts. */
const ownersOf = ({ emails }: IssueCardsRequest) => emails.join();
