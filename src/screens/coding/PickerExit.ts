import { StackActions } from '@react-navigation/native';

import type { NavigationStore } from '#/stores/navigation/NavigationStore';

/**
 * Guards the navigation out of a picker. Only the first action counts, since a second tap can land
 * during the transition. Actions are also ignored once another screen has the focus.
 */
export class PickerExit {
  /** Starts as true, because a tap can arrive before the screen's focus event. */
  private isInFront = true;
  private isTaken = false;

  constructor(private readonly navigationStore: Pick<NavigationStore, 'navigate'>) {}

  /** Call this when the picker gains the focus. It returns the cleanup to call on blur. */
  readonly open = () => {
    this.isInFront = true;
    this.isTaken = false;
    return () => {
      this.isInFront = false;
    };
  };

  take(way: () => void) {
    if (!this.isInFront || this.isTaken) return;
    this.isTaken = true;
    way();
  }

  /** Closes all levels of the picker and saves the choice in the background. */
  async pick(levels: number, save: () => Promise<unknown>): Promise<void> {
    if (!this.isInFront || this.isTaken) return;
    this.isTaken = true;
    // Check the focus again, or a simultaneous back press would also close the expense.
    this.navigationStore.navigate(() => (this.isInFront ? StackActions.pop(levels) : undefined));
    await save();
  }
}
