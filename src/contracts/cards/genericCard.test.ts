/*
 * Checks both mappers to the generic card, and the test that tells the two kinds of card apart.
 * Both fixtures extend the same basic fields, so the differences between them are what the mappers
 * must handle. The optional fields that they leave out matter too, since strict equality would
 * report a key that is present but undefined.
 */
import {
  isCardManagedByCorvane,
  mapCorvaneCardToGenericCard,
  mapLinkedCardToGenericCard,
  type CorvaneCardRecord,
  type LinkedCardRecord,
} from './genericCard';

const basics = {
  id: '7',
  user: { id: 'u1' },
  status: { value: 'active' },
  currency: 'EUR',
  limit: 500,
  budgetLeft: 120,
  spentAmount: 380,
  availableFunds: 900,
  embossName: 'ADA MILES',
  lastDigits: '4242',
  areFundRequestsAllowed: true,
} as const;

const platformCard: CorvaneCardRecord = {
  ...basics,
  provider: 'paynetics',
  isLinked: true,
  createdAt: '2024-03-01T10:00:00.000Z',
  approvedFunds: 40,
  isPhysical: true,
  isATMAllowed: true,
  areOnlinePaymentsAllowed: true,
  hasInsufficientFunds: false,
  isBillingCard: false,
  balanceType: 'debit',
  balanceBlockedByUnpaidCredit: false,
  accountBlockedByUnpaidCredit: false,
  digitalWalletTokens: [],
};

/**
 * `closedAt` is set here but missing from the expected result, which pins down that the mapper
 * drops it.
 */
const linkedCard: LinkedCardRecord = {
  ...basics,
  provider: 'amex',
  fundingSourceId: 'f1',
  createdAt: '2024-03-01T10:00:00.000Z',
  closedAt: '2024-04-01T10:00:00.000Z',
};

it('turns a platform card into a generic card', () => {
  // Takes out the two fields that get a new name and the wallet tokens, which the generic card
  // doesn't carry. Everything else must come through unchanged, including `createdAt` as a string.
  const { provider, isLinked, digitalWalletTokens, ...kept } = platformCard;
  const card = mapCorvaneCardToGenericCard(platformCard);
  expect(card).toStrictEqual({ ...kept, paymentProvider: provider, isTeamLinked: isLinked });
  expect(isCardManagedByCorvane(card)).toBe(true);
});

it('turns a linked card into a virtual credit card without cash', () => {
  const card = mapLinkedCardToGenericCard(linkedCard);
  expect(card).toStrictEqual({
    ...basics,
    linkedCardProvider: 'amex',
    fundingSourceId: 'f1',
    createdAt: new Date('2024-03-01T10:00:00.000Z'),
    approvedFunds: 0,
    isPhysical: false,
    isATMAllowed: false,
    areOnlinePaymentsAllowed: false,
    hasInsufficientFunds: false,
    isTeamLinked: false,
    isBillingCard: false,
    balanceType: 'credit',
    balanceBlockedByUnpaidCredit: false,
    accountBlockedByUnpaidCredit: false,
  });
  expect(isCardManagedByCorvane(card)).toBe(false);
});
