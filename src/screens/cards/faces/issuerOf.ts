import { isCardManagedByCorvane } from '#/contracts/cards/genericCard';
import { Provider } from '#/contracts/payments/providers';
import type { FaceCard } from '#/screens/cards/faces/FaceCard';

/** Whose look a card has. A demo card has that of the account's own provider. */
export function issuerOf(
  card: Pick<FaceCard, 'linkedCardProvider' | 'paymentProvider'>,
  accountProvider?: string,
): string | undefined {
  if (!isCardManagedByCorvane(card)) return card.linkedCardProvider;
  const { paymentProvider } = card;
  const isDemo = paymentProvider === Provider.Demo || paymentProvider === Provider.Demo2;
  return isDemo ? accountProvider : paymentProvider;
}
