import { noteChange } from '#/common/LatestRun';
import { CardStatus } from '#/contracts/cards/cardStatus';
import { isCardManagedByCorvane } from '#/contracts/cards/genericCard';
import { reportError } from '#/platform/crashReporting';
import type { AggregatedCard } from '#/stores/cards/AggregatedCard';
import type { CardStore } from '#/stores/cards/CardStore';

const CHECK_INTERVAL_MS = 1000;
const MOST_CHECKS = 10;

export const statusSettled = { isActivating: false, isFreezing: false, isUnfreezing: false };

interface CardAction {
  /** The number of the status check that is scheduled or in flight. */
  tries: number;
  timeout?: ReturnType<typeof setTimeout>;
}

/** Polls a card until the server reports its new status. */
export class CardStatusPoll {
  private readonly cardActions = new Map<string, CardAction>();

  constructor(
    private readonly cardStore: Pick<
      CardStore,
      'cardService' | 'find' | 'refresh' | 'renew' | 'update'
    >,
  ) {}

  /** Polls every second, up to `MOST_CHECKS` times, until the card no longer has `status`. */
  start(card: AggregatedCard, status: CardStatus) {
    const action = this.actionOf(card);
    action.tries = 0;
    this.plan(card, status, action);
  }

  cancel() {
    for (const action of this.cardActions.values()) {
      clearTimeout(action.timeout);
      action.timeout = undefined;
    }
  }

  private plan(card: AggregatedCard, status: CardStatus, action: CardAction) {
    clearTimeout(action.timeout);
    action.tries += 1;
    action.timeout = setTimeout(() => this.check(card, status, action), CHECK_INTERVAL_MS);
  }

  /** Polling continues after a failed request, because the card may have changed anyway. */
  private async check(card: AggregatedCard, status: CardStatus, action: CardAction) {
    const { cardService } = this.cardStore;
    if (!cardService || !this.cardStore.find(card)) return;
    const { timeout } = action;
    const current = await cardService.getCard(card).catch(() => undefined);
    const isOvertaken = action.timeout !== timeout;
    if (isOvertaken) return;
    const hasChanged = current && current.status.value !== status;
    if (hasChanged) {
      // A load in flight may have read the card while the server still reported the old status.
      noteChange();
      this.cardStore.renew(card, current, statusSettled);
      // A newly activated card may replace another one, so reload the list.
      if (status === CardStatus.Inactive) this.cardStore.refresh().catch(reportError);
    } else if (action.tries < MOST_CHECKS) this.plan(card, status, action);
    else
      this.cardStore.update(card, {
        ...(!current && accepted(this.cardStore.find(card))),
        ...statusSettled,
      });
  }

  private actionOf(card: AggregatedCard): CardAction {
    const key = `${card.id}:${isCardManagedByCorvane(card)}`;
    const action = this.cardActions.get(key) ?? { tries: 0 };
    this.cardActions.set(key, action);
    return action;
  }
}

/** If the last poll fails, assume the requested status: a frozen card must not look active. */
function accepted(card?: AggregatedCard): Partial<AggregatedCard> {
  if (card?.isFreezing) return { status: { value: CardStatus.BlockedByUser } };
  return card?.isUnfreezing ? { status: { value: CardStatus.Active } } : {};
}
