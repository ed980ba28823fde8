/** @jest-environment node */
import { setImmediate } from 'node:timers/promises';

import { LatestRun, noteChange } from './LatestRun';

/** Returns the same sequence of numbers below `limit` for the same seed. */
function randomOf(seed: number) {
  let state = seed;
  return (limit: number) => {
    state = (state * 48271) % 2147483647;
    return state % limit;
  };
}

/** A server whose record is a version number, and a store that shows it. */
class Model {
  version = 0;
  shown = 0;
  readonly loading = new LatestRun();
  /** The responses on their way, which may arrive in any order. */
  readonly arriving: (() => void)[] = [];

  load() {
    const readTwice = async () => Math.min(await this.read(), await this.read());
    void this.loading.fetch(readTwice, (version) => this.show(version));
  }

  change(outcome: 'succeeds' | 'fails' | 'is lost') {
    if (outcome !== 'fails') this.version += 1;
    const { version } = this;
    this.arriving.push(() => {
      noteChange();
      if (outcome === 'succeeds') this.show(Math.max(version, this.shown));
      if (outcome === 'is lost') this.load();
    });
  }

  replace() {
    this.loading.cancel();
    this.show(this.version);
  }

  private read(): Promise<number> {
    const { version } = this;
    return new Promise((resolve) => this.arriving.push(() => resolve(version)));
  }

  private show(version: number) {
    if (version < this.shown) throw new Error(`${this.shown} is undone by ${version}`);
    this.shown = version;
  }
}

async function play(seed: number) {
  const random = randomOf(seed);
  const model = new Model();
  const arrive = () => model.arriving.splice(random(model.arriving.length), 1)[0]?.();
  const events = [
    () => model.load(),
    () => model.change('succeeds'),
    () => model.change('fails'),
    () => model.change('is lost'),
    () => model.replace(),
    arrive,
    arrive,
    arrive,
  ];
  for (let count = 0; count < 30; count += 1) {
    events[random(events.length)]?.();
    await setImmediate();
  }
  while (model.arriving.length) {
    arrive();
    await setImmediate();
  }
  return model;
}

test('an older answer never undoes a change, whatever the order of events', async () => {
  for (let seed = 1; seed <= 300; seed += 1) {
    const { loading, shown, version } = await play(seed);
    const { isRunning, hasFailed } = loading;
    expect({ seed, shown, isRunning, hasFailed }).toEqual({
      seed,
      shown: version,
      isRunning: false,
      hasFailed: false,
    });
  }
});

test('a load that makes changes itself ends as a failure', async () => {
  const loading = new LatestRun();
  const apply = jest.fn();
  await expect(loading.fetch(async () => noteChange(), apply)).rejects.toThrow('overtaking');
  expect([apply.mock.calls, loading.isRunning, loading.hasFailed]).toEqual([[], false, true]);
});
