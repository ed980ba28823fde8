import { observable, runInAction } from 'mobx';

import { LatestRun } from '#/common/LatestRun';

/** A value fetched from the server. It is undefined until loaded, and a failed reload keeps it. */
export class Loaded<T> extends LatestRun {
  private readonly loaded = observable.box<T | undefined>(undefined, { deep: false });

  get value() {
    return this.loaded.get();
  }

  async load(ask: () => Promise<T>): Promise<void> {
    await this.fetch(ask, (value) => this.loaded.set(value));
  }

  /** Sets the value and discards any load in flight, whose response would be stale. */
  set(value: T | undefined) {
    this.cancel();
    runInAction(() => this.loaded.set(value));
  }
}
