import { observable, when } from 'mobx';

import { DigitalWalletProvider, DigitalWalletTokenStatus } from '#/contracts/cards/digitalWallets';
import type { GenericUserCard } from '#/contracts/records/cards';
import { ApplePayStore } from '#/stores/applePay/ApplePayStore';

const mockValues = new Map<string, string>();
jest.mock('#/platform/keyValueStorage', () => ({
  keyValueStorage: { get: async (key: string) => mockValues.get(key) },
}));
jest.mock('#/platform/wallets', () => ({
  ApplePayClient: { supportsApplePay: async () => true },
}));

test.each([
  ['never', undefined, true],
  ['exactly 90 days ago', 7776000000, false],
  ['a millisecond earlier', 7776000001, true],
])('a user invited %s', async (_, age, isInvited) => {
  const now = 1_800_000_000_000;
  jest.spyOn(Date, 'now').mockReturnValue(now);
  mockValues.clear();
  if (age) mockValues.set('@apple_pay_last_displayed_time', String(now - age));
  const store = new ApplePayStore(observable({ isApplePayEnabled: true }));
  const stops = store.start();
  await when(() => store.isApplePayEnabled);
  expect(store.canDisplaySplashScreen).toBe(isInvited);
  stops.forEach((stop) => stop());
});

test('a card is known to the wallet by the second part of its active tokens', () => {
  const { ApplePay, GooglePay } = DigitalWalletProvider;
  const { Active, Closed } = DigitalWalletTokenStatus;
  const tokens = [
    [ApplePay, 'a:pan-1', Active],
    [ApplePay, 'b:pan-1:more', Active],
    [ApplePay, 'without', Active],
    [ApplePay, 'c:pan-2', Closed],
    [GooglePay, 'd:pan-3', Active],
  ] as const;
  const digitalWalletTokens = tokens.map(
    ([digitalWalletProvider, digitalWalletProviderToken, status]) => ({
      digitalWalletProvider,
      digitalWalletProviderToken,
      status,
      cardId: 'card',
      updatedAt: '',
    }),
  );
  const store = new ApplePayStore({ isApplePayEnabled: false });
  const card = { digitalWalletTokens } as Partial<GenericUserCard> as GenericUserCard;
  expect(store.extractDigitalWalletTokenPanReferenceIds(card)).toEqual(['pan-1']);
});
