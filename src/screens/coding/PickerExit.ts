import { StackActions } from '@react-navigation/native';

import type { NavigationStore } from '#/stores/navigation/NavigationStore';

/**
 * The ways out of a picker. Only the first one taken counts, since the screens take a moment to
 * change; and none is there for who comes late, when another screen is in front.
 */
export class PickerExit {
  /** From the start: a touch can come before the screen is told that it's in front. */
  private isInFront = true;
  private isTaken = false;

  constructor(private readonly navigationStore: Pick<NavigationStore, 'navigate'>) {}

  /** For as long as the picker is in front. The answer ends it. */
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

  /** Closes the picker, all of its levels, and saves the choice meanwhile. */
  async pick(levels: number, save: () => Promise<unknown>): Promise<void> {
    if (!this.isInFront || this.isTaken) return;
    this.isTaken = true;
    // Whoever goes back by hand at the same moment must not leave the expense too.
    this.navigationStore.navigate(() => (this.isInFront ? StackActions.pop(levels) : undefined));
    await save();
  }
}
