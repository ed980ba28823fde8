/*
 * Brings cards issued by Corvane and linked cards from other issuers into one shape, so that
 * callers can handle them alike. Two mappers copy the basic fields through `pick`. The Corvane
 * mapper also copies the issuing details, while the linked mapper fills them with fixed values.
 * Afterwards the presence of `linkedCardProvider` tells the two kinds apart.
 */
import { BalanceType } from '#/contracts/balances/balanceType';
import type { CardStyle } from '#/contracts/cards/cardStyle';
import type { LinkedCardProvider } from '#/contracts/cards/linkedCards';
import type { Provider } from '#/contracts/payments/providers';
import type {
  CardStatusRecord,
  DeliveryAddress,
  DigitalWalletToken,
  SpendPolicy,
} from '#/contracts/records/cards';

interface CardBasics {
  /** The id is unique only per kind of card: a Corvane card and a linked card may share one. */
  id: string;
  cdeToken?: string;
  user: { id: string };
  status: CardStatusRecord;
  cardStyle?: CardStyle;
  currency: string;
  limit: number;
  budgetLeft: number;
  spentAmount: number;
  availableFunds: number;
  spendPolicy?: SpendPolicy;
  embossName: string;
  name?: string;
  lastDigits: string;
  areFundRequestsAllowed: boolean;
  issuedOn?: Date | string;
  lastTransactionDate?: Date | string;
}

interface IssuedCardDetails {
  createdAt: Date | string;
  approvedFunds: number;
  isPhysical: boolean;
  isATMAllowed: boolean;
  areOnlinePaymentsAllowed: boolean;
  hasInsufficientFunds: boolean;
  isBillingCard: boolean;
  balanceType: BalanceType;
  balanceId?: string;
  balanceBlockedByUnpaidCredit: boolean;
  accountBlockedByUnpaidCredit: boolean;
  deliveryAddress?: DeliveryAddress;
  deliveryTrackingUrl?: string;
}

/** A card issued by Corvane, as the API returns it. */
export interface CorvaneCardRecord extends CardBasics, IssuedCardDetails {
  provider: Provider;
  isLinked?: boolean;
  digitalWalletTokens?: DigitalWalletToken[];
}

/** A linked card from an external issuer, as the API returns it. */
export interface LinkedCardRecord extends CardBasics {
  provider: LinkedCardProvider;
  fundingSourceId: string;
  createdAt: Date | string;
  closedAt?: Date | string;
}

/** The common shape of Corvane cards and linked cards. */
export interface GenericCard extends CardBasics, IssuedCardDetails {
  paymentProvider?: Provider;
  linkedCardProvider?: LinkedCardProvider;
  fundingSourceId?: string;
  isTeamLinked?: boolean;
}

/**
 * `satisfies` rejects a name that isn't a field of `CardBasics`, but it doesn't demand a complete
 * list. A new optional field that is not added here is silently missing from generic cards.
 */
const basicFields = [
  'id',
  'cdeToken',
  'user',
  'status',
  'cardStyle',
  'currency',
  'limit',
  'budgetLeft',
  'spentAmount',
  'availableFunds',
  'spendPolicy',
  'embossName',
  'name',
  'lastDigits',
  'areFundRequestsAllowed',
  'issuedOn',
  'lastTransactionDate',
] as const satisfies (keyof CardBasics)[];

const issuedCardFields = [
  'createdAt',
  'approvedFunds',
  'isPhysical',
  'isATMAllowed',
  'areOnlinePaymentsAllowed',
  'hasInsufficientFunds',
  'isBillingCard',
  'balanceType',
  'balanceId',
  'balanceBlockedByUnpaidCredit',
  'accountBlockedByUnpaidCredit',
  'deliveryAddress',
  'deliveryTrackingUrl',
] as const satisfies (keyof IssuedCardDetails)[];

/**
 * `provider` becomes `paymentProvider` and `isLinked` becomes `isTeamLinked`; an absent one adds
 * no key. `digitalWalletTokens` is not carried over, and `createdAt` keeps its form, string or
 * `Date`.
 */
export function mapCorvaneCardToGenericCard(card: CorvaneCardRecord): GenericCard {
  return {
    ...pick(card, basicFields),
    ...pick(card, issuedCardFields),
    ...('provider' in card && { paymentProvider: card.provider }),
    ...('isLinked' in card && { isTeamLinked: card.isLinked }),
  };
}

/**
 * A linked card has no issuing details of its own, so it always counts as a virtual credit card
 * without cash withdrawals or approved funds. `closedAt` is dropped. `createdAt` becomes a new
 * `Date`, and an unparsable string gives an invalid date, not an exception.
 */
export function mapLinkedCardToGenericCard(card: LinkedCardRecord): GenericCard {
  return {
    ...pick(card, basicFields),
    linkedCardProvider: card.provider,
    fundingSourceId: card.fundingSourceId,
    createdAt: new Date(card.createdAt),
    approvedFunds: 0,
    isPhysical: false,
    isATMAllowed: false,
    areOnlinePaymentsAllowed: false,
    hasInsufficientFunds: false,
    isTeamLinked: false,
    isBillingCard: false,
    balanceType: BalanceType.Credit,
    balanceBlockedByUnpaidCredit: false,
    accountBlockedByUnpaidCredit: false,
  };
}

/**
 * Relies on `mapCorvaneCardToGenericCard` never setting `linkedCardProvider`. A card without that
 * field therefore counts as managed by Corvane.
 */
export function isCardManagedByCorvane(card: Pick<GenericCard, 'linkedCardProvider'>) {
  return !card.linkedCardProvider;
}

/** Copies the given fields. A field that the source lacks is omitted, not set to undefined. */
function pick<Source extends object, Field extends keyof Source>(
  source: Source,
  fields: readonly Field[],
) {
  // Tests for the key, not the value: a field that is present but undefined is still copied.
  const present = fields.filter((field) => field in source);
  return Object.fromEntries(present.map((field) => [field, source[field]])) as Pick<Source, Field>;
}
