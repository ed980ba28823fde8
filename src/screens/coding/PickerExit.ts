import type { ExpenseStore } from '#/stores/expenses/ExpenseStore';
import type { NavigationStore } from '#/stores/navigation/NavigationStore';

/**
 * The ways out of a picker. Only the first one taken counts, since the screens take a moment to
 * change; and none is there for who comes late, when another screen is in front.
 */
export class PickerExit {
  private isOpen = false;
  private readonly expenseId?: string;

  constructor(
    private readonly expenseStore: Pick<ExpenseStore, 'expense'>,
    private readonly navigationStore: Pick<NavigationStore, 'goBack'>,
  ) {
    this.expenseId = expenseStore.expense?.id;
  }

  /** For as long as the picker is in front. The answer ends it. */
  readonly open = () => {
    this.isOpen = true;
    return () => {
      this.isOpen = false;
    };
  };

  take(way: () => void) {
    if (!this.isOpen) return;
    this.isOpen = false;
    way();
  }

  /** Closes the picker, all of its levels, and saves the choice meanwhile. */
  async pick(levels: number, save: () => Promise<unknown>): Promise<void> {
    if (!this.isOpen) return;
    this.isOpen = false;
    for (let level = 0; level < levels; level += 1) this.navigationStore.goBack();
    // A message may have brought up another expense a moment ago.
    if (this.expenseStore.expense?.id === this.expenseId) await save();
  }
}
