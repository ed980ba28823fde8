import { observable, runInAction } from 'mobx';

/** Tracks an async load. When runs overlap, only the latest applies its result or throws. */
export class LatestRun {
  // The app creates many instances, and one observable box is cheaper at startup than an observable
  // class.
  private readonly state = observable.box<'idle' | 'running' | 'failed'>('idle', { deep: false });
  private turn = 0;

  get isRunning() {
    return this.state.get() === 'running';
  }

  /** Whether the last run failed. This resets to false when a new run starts. */
  get hasFailed() {
    return this.state.get() === 'failed';
  }

  /** Runs `load` and applies its result, unless a later run or `cancel` has made it stale. */
  async run<T>(load: () => Promise<T>, apply: (value: T) => void): Promise<void> {
    const turn = this.moveOn('running');
    try {
      const value = await load();
      if (turn !== this.turn) return;
      // Both changes share one action, so observers of the value already see `isRunning` as false.
      runInAction(() => {
        apply(value);
        this.state.set('idle');
      });
    } catch (error) {
      if (turn !== this.turn) return;
      runInAction(() => this.state.set('failed'));
      throw error;
    }
  }

  /** Marks the run in flight as stale, and clears the running and failed states. */
  cancel() {
    this.moveOn('idle');
  }

  private moveOn(state: 'idle' | 'running') {
    runInAction(() => this.state.set(state));
    return ++this.turn;
  }
}
