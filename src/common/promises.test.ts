import {
  batchPromiseAll,
  batchPromiseAllSettled,
  cappedPromiseAll,
  cappedPromiseAllSettled,
} from '#/common/promises';

/** Creates tasks that the test settles by hand, and records which of them have started. */
function controlledTasks(count: number) {
  const started: number[] = [];
  const runs: { resolve: (value: string) => void; reject: (reason: string) => void }[] = [];
  const tasks = Array.from(
    { length: count },
    (_, index) => () =>
      new Promise<string>((resolve, reject) => {
        started.push(index);
        runs[index] = { resolve, reject };
      }),
  );
  const end = async (index: number) => {
    runs[index]?.resolve(`value ${index}`);
    await settle();
  };
  const fail = async (index: number) => {
    runs[index]?.reject(`reason ${index}`);
    await settle();
  };
  return { tasks, started, end, fail };
}

const settle = () => new Promise(setImmediate);
const succeed = (value: string) => async () => value;
const fail = (reason: string) => () => Promise.reject(reason);

describe('cappedPromiseAll', () => {
  it('starts the next task when a running one ends, and keeps the order of the values', async () => {
    const { tasks, started, end } = controlledTasks(4);
    const all = cappedPromiseAll(tasks, 2);
    expect(started).toEqual([0, 1]);
    await end(1);
    expect(started).toEqual([0, 1, 2]);
    await end(2);
    await end(3);
    await end(0);
    await expect(all).resolves.toEqual(['value 0', 'value 1', 'value 2', 'value 3']);
  });

  it('fails with the first failure while the other workers go on', async () => {
    const { tasks, started, end, fail } = controlledTasks(4);
    const all = cappedPromiseAll(tasks, 2);
    const failure = expect(all).rejects.toBe('reason 0');
    await fail(0);
    await failure;
    await end(1);
    await end(2);
    expect(started).toEqual([0, 1, 2, 3]);
  });

  it('starts nothing with a cap of 0 and refuses a negative one', async () => {
    const { tasks, started } = controlledTasks(2);
    await expect(cappedPromiseAll(tasks, 0)).resolves.toEqual([]);
    await expect(cappedPromiseAll(tasks, -1)).rejects.toThrow(RangeError);
    await expect(cappedPromiseAllSettled([], -1)).rejects.toThrow(RangeError);
    expect(started).toEqual([]);
  });
});

describe('cappedPromiseAllSettled', () => {
  it('loses one worker with each failure', async () => {
    const tasks = [succeed('a'), fail('b'), succeed('c'), succeed('d')];
    await expect(cappedPromiseAllSettled(tasks, 1)).resolves.toEqual({
      result: ['a'],
      rejected: ['b'],
    });
    const { result, rejected } = await cappedPromiseAllSettled(tasks, 2);
    expect(result).toEqual(['a', undefined, 'c', 'd']);
    expect(rejected).toEqual(['b']);
  });
});

describe('batches', () => {
  const tasks = [succeed('a'), fail('b'), succeed('c')];

  it('waits for a whole slice before the next', async () => {
    const { tasks, started, end } = controlledTasks(3);
    const all = batchPromiseAll(tasks, 2);
    await end(0);
    expect(started).toEqual([0, 1]);
    await end(1);
    expect(started).toEqual([0, 1, 2]);
    await end(2);
    await expect(all).resolves.toEqual(['value 0', 'value 1', 'value 2']);
  });

  it('pauses between two slices only', async () => {
    const pauses = jest.spyOn(global, 'setTimeout');
    await batchPromiseAll([succeed('a'), succeed('b'), succeed('c')], 1, 7);
    expect(pauses.mock.calls.filter(([, ms]) => ms === 7)).toHaveLength(2);
    pauses.mockRestore();
  });

  it('ends at a failure, or collects it', async () => {
    const last = jest.fn(succeed('d'));
    await expect(batchPromiseAll([...tasks, last], 3)).rejects.toBe('b');
    expect(last).not.toHaveBeenCalled();
    await expect(batchPromiseAllSettled([...tasks, last], 3)).resolves.toEqual({
      resolved: ['a', 'c', 'd'],
      rejected: ['b'],
    });
  });

  it('starts nothing in slices of 0', async () => {
    await expect(batchPromiseAll(tasks, 0)).resolves.toEqual([]);
    await expect(batchPromiseAllSettled(tasks, 0)).resolves.toEqual({ resolved: [], rejected: [] });
  });
});
