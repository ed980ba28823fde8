import { observable, runInAction } from 'mobx';

import { LatestRun } from '#/common/LatestRun';

/** A value that the platform is asked for. It's absent until loaded, and outlives a failure. */
export class Loaded<T> extends LatestRun {
  private readonly loaded = observable.box<T | undefined>(undefined, { deep: false });

  get value() {
    return this.loaded.get();
  }

  async load(ask: () => Promise<T>): Promise<void> {
    await this.run(ask, (value) => this.loaded.set(value));
  }

  /** What is on its way is older than this. */
  set(value: T | undefined) {
    this.cancel();
    runInAction(() => this.loaded.set(value));
  }
}
