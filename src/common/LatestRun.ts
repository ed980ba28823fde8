import { observable, runInAction } from 'mobx';

/** Of several loads that overlap, only the one started last counts. */
export class LatestRun {
  // There are many of these: one observable each, in place of an observable class, spares the start.
  private readonly state = observable.box<'idle' | 'running' | 'failed'>('idle', { deep: false });
  private turn = 0;

  get isRunning() {
    return this.state.get() === 'running';
  }

  /** How the last run ended; unknown again while one is running. */
  get hasFailed() {
    return this.state.get() === 'failed';
  }

  /** Loads and applies the value, unless a later run or `cancel` overtook it: then nothing happens. */
  async run<T>(load: () => Promise<T>, apply: (value: T) => void): Promise<void> {
    const turn = this.moveOn('running');
    try {
      const value = await load();
      if (turn !== this.turn) return;
      // In one step: whoever reacts to the value finds the run ended.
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

  /** Overtakes whatever is running, and forgets how the last run ended. */
  cancel() {
    this.moveOn('idle');
  }

  private moveOn(state: 'idle' | 'running') {
    runInAction(() => this.state.set(state));
    return ++this.turn;
  }
}
