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

interface StatusRules {
  /** The card has been activated and isn't closed, so the Cards tab lists it. */
  isInUse?: true;
  /** The status is part of a card's normal life, so it isn't shown as a warning. */
  isSafe?: true;
  showsPin?: true;
  freezing?: 'freeze' | 'unfreeze';
  /** Who has blocked the card, so that its holder can neither freeze nor unfreeze it. */
  blockedBy?: 'admin' | 'manager' | 'corvane' | 'policy';
}

/** What each status allows. Whatever isn't listed for a status isn't allowed in it. */
const STATUS_RULES: Record<CardStatus, StatusRules> = {
  [CardStatus.Processing]: {},
  [CardStatus.CardholderRegistrationPending]: {},
  [CardStatus.CardholderVerificationPending]: {},
  [CardStatus.CardholderVerificationProcessing]: {},
  [CardStatus.CardholderAdditionalDataRequired]: { isSafe: true },
  [CardStatus.Issuing]: { isSafe: true },
  [CardStatus.Inactive]: {},
  [CardStatus.ActivationBlockedByCorvane]: {},
  [CardStatus.Active]: { isInUse: true, isSafe: true, showsPin: true, freezing: 'freeze' },
  [CardStatus.BlockedByUser]: { isInUse: true, freezing: 'unfreeze' },
  [CardStatus.BlockedByAdmin]: { isInUse: true, blockedBy: 'admin' },
  [CardStatus.BlockedByManager]: { isInUse: true, showsPin: true, blockedBy: 'manager' },
  [CardStatus.BlockedByCorvane]: { isInUse: true, blockedBy: 'corvane' },
  [CardStatus.BlockedByPolicy]: { isInUse: true, showsPin: true, blockedBy: 'policy' },
  [CardStatus.Closed]: {},
  [CardStatus.ClosedByCorvane]: {},
  [CardStatus.AccountFullVerificationPending]: {},
};

/** A status that the server has added since this version of the app allows nothing. */
export const rulesFor = (status?: CardStatus): StatusRules =>
  (status && STATUS_RULES[status]) ?? {};

export function isMarqetaCard({ paymentProvider }: Pick<IssuedCard, 'paymentProvider'>): boolean {
  return MARQETA_PROVIDERS.has(paymentProvider);
}

/** Whether the card can be added to Apple Pay and Google Pay. */
export const cardSupportsDigitalWallet = isMarqetaCard;

export function cardSupportsAtmPinChange({ isPhysical, paymentProvider }: IssuedCard): boolean {
  return isPhysical && paymentProvider === Provider.Paynetics;
}
