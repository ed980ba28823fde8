import { Alert, type AlertButton } from 'react-native';

import { showAlert } from './alert';

let onScreen: { title: string; press(text: string): void; remove(): void } | undefined;

/** Like Android, shows only the last alert, and tells the one before that it's gone. */
beforeEach(() => {
  jest.spyOn(Alert, 'alert').mockImplementation((title, _message, buttons = [], options) => {
    onScreen?.remove();
    onScreen = {
      title,
      press(text: string) {
        onScreen = undefined;
        buttons.find((button: AlertButton) => button.text === text)?.onPress?.();
      },
      remove() {
        onScreen = undefined;
        options?.onDismiss?.();
      },
    };
  });
});

const settle = () => new Promise((resolve) => setImmediate(resolve));
const keep = { text: 'Keep', style: 'cancel' } as const;

test('each alert stays until it is answered, even if the system takes it away', async () => {
  const answers = [
    showAlert('Allow fingerprints?', undefined, [{ text: 'No' }, { text: 'Yes' }]),
    showAlert('Rate the app?'),
  ];
  await settle();
  onScreen?.remove();
  await settle();
  expect(onScreen?.title).toBe('Allow fingerprints?');
  onScreen?.press('Yes');
  await settle();
  expect(onScreen?.title).toBe('Rate the app?');
  onScreen?.press('OK');
  expect((await Promise.all(answers)).map(({ text }) => text)).toEqual(['Yes', 'OK']);
});

test('a double tap asks once, and the next tap asks again', async () => {
  const ask = () => showAlert('Discard?', undefined, [keep, { text: 'Discard' }]);
  const answers = [ask(), ask()];
  await settle();
  onScreen?.press('Discard');
  expect((await Promise.all(answers)).map(({ text }) => text)).toEqual(['Discard', 'Keep']);
  expect(onScreen).toBeUndefined();
  void ask();
  await settle();
  expect(onScreen).toBeDefined();
});
