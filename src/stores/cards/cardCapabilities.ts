import { CardStatus } from '#/contracts/cards/cardStatus';
import type { GenericCard } from '#/contracts/cards/genericCard';
import { Provider } from '#/contracts/payments/providers';

type IssuedCard = Pick<GenericCard, 'paymentProvider' | 'isPhysical'>;

const MARQETA_PROVIDERS: ReadonlySet<Provider | undefined> = new Set([
  Provider.Mor,
  Provider.MarqetaCrb,
  Provider.MarqetaEmi,
  Provider.MarqetaPaynetics,
]);

const SAFE_STATUSES: ReadonlySet<CardStatus> = new Set([
  CardStatus.Issuing,
  CardStatus.Active,
  CardStatus.CardholderAdditionalDataRequired,
]);

export const isSafeStatus = (status: CardStatus): boolean => SAFE_STATUSES.has(status);

export function isMarqetaCard({ paymentProvider }: Pick<IssuedCard, 'paymentProvider'>): boolean {
  return MARQETA_PROVIDERS.has(paymentProvider);
}

/** Whether the card can be added to Apple Pay and Google Pay. */
export const cardSupportsDigitalWallet = isMarqetaCard;

export function cardSupportsAtmPinChange({ isPhysical, paymentProvider }: IssuedCard): boolean {
  return isPhysical && paymentProvider === Provider.Paynetics;
}
