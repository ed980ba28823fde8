import { CardStatus } from '#/contracts/cards/cardStatus';
import { CardStyle } from '#/contracts/cards/cardStyle';
import { DigitalWalletProvider, DigitalWalletTokenStatus } from '#/contracts/cards/digitalWallets';
import { LinkedCardProvider } from '#/contracts/cards/linkedCards';
import { Provider } from '#/contracts/payments/providers';
import type { DeliveryAddress, DigitalWalletToken } from '#/contracts/records/cards';
import { byId } from './byId';
import { cardExpiry, daysAgo } from './dates';

interface StoredCard {
  id: string;
  accountId: string;
  userId: string;
  status: CardStatus;
  embossName: string;
  name?: string;
  currency: string;
  /** What may be spent each month, and what was. */
  limit: number;
  spentAmount: number;
  /** What requests of funds added to this month's limit. */
  approvedFunds: number;
  spendPolicyId?: string;
  areFundRequestsAllowed: boolean;
  /** What only the secure pages show. */
  secret: { number: string; validUntil: string; securityCode: string; pin?: string };
  createdAt: string;
  issuedOn?: string;
  lastTransactionDate?: string;
}

/** A card that the platform issued. What it answers follows from this, the balance and the policy. */
export interface Card extends StoredCard {
  provider: Provider;
  balanceId: string;
  isPhysical: boolean;
  cardStyle?: CardStyle;
  isATMAllowed: boolean;
  deliveryAddress?: DeliveryAddress;
  deliveryTrackingUrl?: string;
  digitalWalletTokens: DigitalWalletToken[];
}

export interface LinkedCard extends StoredCard {
  provider: LinkedCardProvider;
  fundingSourceId: string;
  closedAt?: string;
}

type Given<T extends StoredCard, Needed extends keyof T> = Pick<T, Needed> & Partial<T>;

export function newCard(
  card: Given<Card, 'id' | 'accountId' | 'userId' | 'embossName' | 'balanceId' | 'secret'>,
): Card {
  return {
    provider: Provider.MarqetaEmi,
    isPhysical: false,
    status: CardStatus.Active,
    currency: 'GBP',
    limit: 500,
    spentAmount: 0,
    approvedFunds: 0,
    areFundRequestsAllowed: false,
    isATMAllowed: false,
    digitalWalletTokens: [],
    createdAt: daysAgo(200),
    issuedOn: daysAgo(199),
    lastTransactionDate: daysAgo(2),
    ...card,
  };
}

const secret = (number: string, pin?: string) => ({
  number,
  validUntil: cardExpiry(),
  securityCode: number.slice(5, 8),
  pin,
});

const maya = {
  accountId: 'halden-uk',
  userId: 'maya',
  embossName: 'MAYA LINDQVIST',
  balanceId: 'uk-gbp',
};
const oliver = { ...maya, userId: 'oliver', embossName: 'OLIVER GRANT' };
const germany = { accountId: 'halden-de', balanceId: 'de-eur', currency: 'EUR' };
const america = { accountId: 'halden-us', balanceId: 'us-usd', currency: 'USD' };

const tracking = (parcel: string) => `https://parcels.example/track/${parcel}`;

export const createCards = (): Record<string, Card> =>
  byId([
    newCard({
      ...maya,
      id: 'maya-travel',
      name: 'Travel',
      isPhysical: true,
      cardStyle: CardStyle.metalBlack,
      spendPolicyId: 'uk-travel',
      limit: 3000,
      spentAmount: 1184.6,
      secret: secret('4111 2206 7781 4021', '4821'),
      digitalWalletTokens: [
        {
          digitalWalletProvider: DigitalWalletProvider.GooglePay,
          digitalWalletProviderToken: 'google-token-4021:pan-4021',
          cardId: 'maya-travel',
          status: DigitalWalletTokenStatus.Active,
          updatedAt: daysAgo(120),
        },
      ],
    }),
    newCard({
      ...maya,
      id: 'maya-software',
      name: 'Software',
      provider: Provider.Mor,
      limit: 1500,
      spentAmount: 642.17,
      secret: secret('4111 9034 5512 7730'),
    }),
    newCard({
      ...maya,
      id: 'maya-shipped',
      isPhysical: true,
      provider: Provider.Paynetics,
      status: CardStatus.Inactive,
      issuedOn: daysAgo(3),
      createdAt: daysAgo(4),
      lastTransactionDate: undefined,
      deliveryTrackingUrl: tracking('HLD-5512'),
      secret: secret('5255 0071 3398 5512', '1907'),
    }),
    newCard({
      ...oliver,
      id: 'oliver-trade-fairs',
      name: 'Trade fairs',
      isPhysical: true,
      provider: Provider.Paynetics,
      spendPolicyId: 'uk-standard',
      limit: 1000,
      spentAmount: 386.45,
      isATMAllowed: true,
      secret: secret('5255 4410 0926 3387', '7315'),
    }),
    newCard({
      ...oliver,
      id: 'oliver-continent',
      name: 'Continent',
      balanceId: 'uk-eur',
      currency: 'EUR',
      limit: 600,
      spentAmount: 95,
      areFundRequestsAllowed: true,
      secret: secret('4111 7725 3306 1194'),
    }),
    newCard({
      ...oliver,
      id: 'oliver-adverts',
      name: 'Online adverts',
      provider: Provider.Mor,
      status: CardStatus.BlockedByUser,
      limit: 250,
      spentAmount: 250,
      secret: secret('4111 3318 8270 6045'),
    }),
    newCard({
      ...oliver,
      id: 'oliver-samples',
      name: 'Samples',
      provider: Provider.Wirecard,
      status: CardStatus.BlockedByAdmin,
      secret: secret('4111 5093 4417 2286'),
    }),
    newCard({
      ...oliver,
      id: 'oliver-shipped-old',
      isPhysical: true,
      status: CardStatus.Inactive,
      createdAt: daysAgo(13),
      issuedOn: daysAgo(12),
      lastTransactionDate: undefined,
      secret: secret('4111 6640 1129 8853', '3406'),
    }),
    newCard({
      ...oliver,
      id: 'oliver-shipped',
      isPhysical: true,
      cardStyle: CardStyle.metalGreen,
      status: CardStatus.Inactive,
      createdAt: daysAgo(2),
      issuedOn: daysAgo(1),
      lastTransactionDate: undefined,
      deliveryTrackingUrl: tracking('HLD-9061'),
      secret: secret('4111 0852 7743 9061', '5528'),
    }),
    newCard({
      ...oliver,
      id: 'oliver-closed',
      name: 'Old card',
      status: CardStatus.Closed,
      secret: secret('4111 2277 5561 3308'),
    }),
    newCard({
      ...germany,
      id: 'maya-hamburg',
      userId: 'maya',
      embossName: 'MAYA LINDQVIST',
      name: 'Hamburg',
      isPhysical: true,
      provider: Provider.MarqetaPaynetics,
      limit: 1200,
      spentAmount: 310.8,
      secret: secret('4111 8816 2204 5579', '6640'),
    }),
    newCard({
      ...germany,
      id: 'jonas-messe',
      userId: 'jonas',
      embossName: 'JONAS BECKER',
      name: 'Messe',
      isPhysical: true,
      provider: Provider.MarqetaPaynetics,
      spendPolicyId: 'de-standard',
      limit: 800,
      spentAmount: 212.35,
      secret: secret('4111 4432 9917 0268', '2093'),
    }),
    newCard({
      ...germany,
      id: 'tomasz-fuel',
      userId: 'tomasz',
      embossName: 'TOMASZ NOWAK',
      name: 'Diesel',
      provider: Provider.MarqetaPaynetics,
      spendPolicyId: 'de-standard',
      limit: 800,
      spentAmount: 655.9,
      secret: secret('4111 1175 6308 4412'),
    }),
    newCard({
      ...america,
      id: 'grace-store',
      userId: 'grace',
      embossName: 'GRACE HOLLIS',
      name: 'Store',
      isPhysical: true,
      provider: Provider.MarqetaCrb,
      limit: 2500,
      spentAmount: 940.12,
      secret: secret('4111 7009 5524 8136', '8814'),
    }),
    newCard({
      ...america,
      id: 'sofia-supplies',
      userId: 'sofia',
      embossName: 'SOFIA RAMIREZ',
      name: 'Supplies',
      provider: Provider.MarqetaCrb,
      status: CardStatus.CardholderAdditionalDataRequired,
      issuedOn: undefined,
      lastTransactionDate: undefined,
      secret: secret('4111 3361 8890 2747'),
    }),
  ]);

const linked = {
  provider: LinkedCardProvider.Amex,
  approvedFunds: 0,
  areFundRequestsAllowed: true,
  createdAt: daysAgo(90),
};

export const createLinkedCards = (): Record<string, LinkedCard> =>
  byId<LinkedCard>([
    {
      ...linked,
      id: 'oliver-amex',
      accountId: 'halden-uk',
      userId: 'oliver',
      fundingSourceId: 'uk-amex',
      embossName: 'OLIVER GRANT',
      name: 'Hotels',
      status: CardStatus.Active,
      currency: 'GBP',
      limit: 900,
      spentAmount: 418.5,
      issuedOn: daysAgo(89),
      lastTransactionDate: daysAgo(6),
      secret: secret('3714 496353 98431'),
    },
    {
      ...linked,
      id: 'sofia-amex',
      accountId: 'halden-us',
      userId: 'sofia',
      fundingSourceId: 'us-amex',
      embossName: 'SOFIA RAMIREZ',
      status: CardStatus.CardholderAdditionalDataRequired,
      currency: 'USD',
      limit: 500,
      spentAmount: 0,
      secret: secret('3782 822463 10005'),
    },
  ]);
