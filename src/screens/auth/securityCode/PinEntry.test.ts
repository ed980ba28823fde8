import { PinEntry } from './PinEntry';

test('no key counts while a code is checked, and a late answer takes none that came after a lock', async () => {
  const entry = new PinEntry(4);
  const answers: (() => void)[] = [];
  const onComplete = jest.fn((_code: string, clear: () => void) => {
    answers.push(clear);
    return new Promise<void>(() => {});
  });
  for (const digit of '12345') void entry.add(digit, onComplete);
  entry.deleteLast();
  void entry.add('6', onComplete);
  expect([entry.digits, entry.isCompleting]).toEqual(['1234', true]);

  entry.reset();
  void entry.add('7', onComplete);
  answers.forEach((clear) => clear());
  expect([entry.digits, entry.isCompleting]).toEqual(['7', false]);
  expect(onComplete.mock.calls.map(([code]) => code)).toEqual(['1234']);
});
