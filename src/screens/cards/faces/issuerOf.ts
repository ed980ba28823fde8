import { isCardManagedByCorvane } from '#/contracts/cards/genericCard';
import { Provider } from '#/contracts/payments/providers';
import type { FaceCard } from '#/screens/cards/faces/FaceCard';

/** Returns the issuer whose design the card uses. Demo cards use the account's provider. */
export function issuerOf(
  card: Pick<FaceCard, 'linkedCardProvider' | 'paymentProvider'>,
  accountProvider?: string,
): string | undefined {
  if (!isCardManagedByCorvane(card)) return card.linkedCardProvider;
  const { paymentProvider } = card;
  const isDemo = paymentProvider === Provider.Demo || paymentProvider === Provider.Demo2;
  return isDemo ? accountProvider : paymentProvider;
}
