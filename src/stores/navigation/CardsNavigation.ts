import type { CardType } from '#/contracts/cards/cards';
import type { AggregatedCard } from '#/stores/cards/AggregatedCard';
import { NavigationBase } from '#/stores/navigation/NavigationBase';

export class CardsNavigation extends NavigationBase {
  list() {
    this.openTab('Cards');
  }

  activate() {
    this.open('ActivateCard');
  }

  requestFunds(card?: AggregatedCard, amount?: number, note?: string) {
    if (card) this.open('FundRequest', { card, amount, note });
  }

  requestAtmWithdrawal(card?: AggregatedCard, amount?: number, note?: string) {
    if (card) this.open('AtmRequest', { card, amount, note });
  }

  openCardTypeSelection() {
    this.open('CardTypeSelection');
  }

  openRequestCard(type: CardType) {
    this.open('CardRequest', { type });
  }

  openIssueCard() {
    this.open('CardIssue');
  }

  openSetCardName() {
    this.open('NameCard');
  }
}
