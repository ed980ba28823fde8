import { LinkedCardProvider } from '#/contracts/cards/linkedCards';
import { Provider } from '#/contracts/payments/providers';
import { issuerOf } from '#/screens/cards/faces/issuerOf';

test.each([
  [{ paymentProvider: Provider.Demo2 }, Provider.Wirecard],
  [{ paymentProvider: Provider.Paynetics }, Provider.Paynetics],
  [{ linkedCardProvider: LinkedCardProvider.Amex }, LinkedCardProvider.Amex],
])('%j looks like a card of "%s"', (card, issuer) => {
  expect(issuerOf(card, Provider.Wirecard)).toBe(issuer);
});
