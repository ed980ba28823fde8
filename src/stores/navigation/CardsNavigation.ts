import type { CardType } from '#/contracts/cards/cards';
import type { AggregatedCard } from '#/stores/cards/AggregatedCard';
import { NavigationBase } from '#/stores/navigation/NavigationBase';
import { returnTo } from '#/stores/navigation/returnTo';

export class CardsNavigation extends NavigationBase {
  list() {
    this.navigate(returnTo('Cards'));
  }

  activate() {
    this.navigate(returnTo('ActivateCard'));
  }

  requestFunds(card?: AggregatedCard, amount?: number, note?: string) {
    if (card) this.navigate(returnTo('FundRequest', { card, amount, note }));
  }

  requestAtmWithdrawal(card?: AggregatedCard, amount?: number, note?: string) {
    if (card) this.navigate(returnTo('AtmRequest', { card, amount, note }));
  }

  openCardTypeSelection() {
    this.navigate(returnTo('CardTypeSelection'));
  }

  openRequestCard(type: CardType) {
    this.navigate(returnTo('CardRequest', { type }));
  }

  openIssueCard() {
    this.navigate(returnTo('CardIssue'));
  }

  openSetCardName() {
    this.navigate(returnTo('NameCard'));
  }
}
