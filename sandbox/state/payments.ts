/*
 * Prepares payments, withdrawals and card challenges that wait for one person's confirmation, and
 * sends them off later. createPayments lays each one over a common base that holds the status,
 * account, approver and expiry, and files it by id in the collection of its type. They start as
 * 'prepared'; sendConfirmations then walks through the collections and turns them to 'pending' in
 * place.
 */
import type {
  BalancePaymentRecord,
  BalanceWithdrawalRecord,
  BulkBalancePaymentRecord,
  BulkExternalPaymentRecord,
  ExternalPaymentRecord,
} from '#/contracts/records/payments';
import type { ThreeDsChallengeRecord } from '#/contracts/records/threeDs';
import { ThreeDsChallengeAuthenticationType } from '#/contracts/threeDs/threeDsChallenges';
import { byId } from './byId';
import { minutesFromNow } from './dates';
import type { Writable } from './Writable';

/** What one person must confirm on the phone before it happens. */
export interface Confirmation {
  /** The app opens what is pending as soon as it starts; what is prepared waits to be sent. */
  status: 'prepared' | 'pending' | 'approved' | 'rejected';
  accountId: string;
  /**
   * The one person who is asked, not necessarily the same for a whole account: in halden-uk it's
   * Maya for the payments and Oliver for one of the card challenges.
   */
  approverId: string;
  expiresAt: string;
}

/**
 * Takes the shared properties out of the contract's record before adding those of Confirmation, so
 * that they have the same types in all collections and one loop can handle them.
 */
type Payment<T> = Omit<Writable<T>, keyof Confirmation> & Confirmation;

/**
 * Each property must be a record of confirmations, because sendConfirmations goes through all of
 * them without knowing their names.
 */
export interface PaymentRecords {
  balancePayments: Record<string, Payment<BalancePaymentRecord>>;
  /**
   * The bundle is confirmed as a whole: the payments inside it have no status or approver of their
   * own.
   */
  bulkBalancePayments: Record<string, Payment<BulkBalancePaymentRecord>>;
  externalPayments: Record<string, Payment<ExternalPaymentRecord>>;
  bulkExternalPayments: Record<string, Payment<BulkExternalPaymentRecord>>;
  withdrawals: Record<string, Payment<BalanceWithdrawalRecord>>;
  /**
   * Filed by challengeId, as these records have no id property.
   */
  threeDsChallenges: Record<string, Payment<ThreeDsChallengeRecord>>;
}

export function createPayments(): PaymentRecords {
  // Spread first into each record, so that a later property can replace it, as the freight payment
  // does with its account and approver.
  const waiting = {
    status: 'prepared' as const,
    accountId: 'halden-uk',
    approverId: 'maya',
    expiresAt: minutesFromNow(10),
  };
  // Reckoned once, so all expire together, ten minutes after they were made and not after they
  // were sent: what is made at 12:00 and sent at 12:04 has six minutes left.
  const { expiresAt } = waiting;
  // The recipients are kept without a status, since they also serve for the parts of a bundle.
  const printer = {
    accountHolder: 'Severn Print Works',
    sortCode: '200404',
    accountNumber: '12345678',
    currency: 'GBP',
    balanceId: 'uk-gbp',
    expiresAt,
  };
  const weaver = {
    accountHolder: 'Tecelagem do Douro',
    iban: 'PT50000201231234567890154',
    currency: 'EUR',
    balanceId: 'uk-eur',
    expiresAt,
  };
  const landlord = {
    accountHolder: 'Harbour Estates',
    accountNumber: '87654321',
    currency: 'GBP',
    expiresAt,
  };
  return {
    balancePayments: byId([
      { ...waiting, ...printer, id: 'pay-catalogue', amount: 1284.5, reference: 'Catalogue 4471' },
    ]),
    bulkBalancePayments: byId([
      {
        ...waiting,
        id: 'pay-suppliers',
        balancePayments: [
          { ...printer, id: 'pay-labels', amount: 310.2, reference: 'Labels' },
          { ...weaver, id: 'pay-wool', amount: 92.4, reference: 'Wool samples' },
          { ...printer, id: 'pay-posters', amount: 145, reference: 'Posters' },
        ],
      },
    ]),
    externalPayments: byId([
      { ...waiting, ...landlord, id: 'pay-rent', amount: 4200, reference: 'Rent Welsh Back' },
      {
        ...waiting,
        id: 'pay-freight',
        accountId: 'halden-us',
        approverId: 'grace',
        accountHolder: 'Front Range Freight',
        accountNumber: '000123456789',
        routingNumber: '021000021',
        amount: 865.75,
        currency: 'USD',
        reference: 'Freight 0921',
      },
    ]),
    bulkExternalPayments: byId([
      {
        ...waiting,
        id: 'pay-premises',
        externalPayments: [
          { ...landlord, id: 'pay-storage', amount: 780, reference: 'Storage' },
          { ...landlord, id: 'pay-parking', amount: 160, reference: 'Parking' },
        ],
      },
    ]),
    withdrawals: byId([
      {
        ...waiting,
        id: 'withdraw-reserve',
        balanceId: 'uk-gbp',
        accountHolder: 'Halden Outdoor Ltd',
        sortCode: '200404',
        accountNumber: '55779911',
        amount: 15_000,
        currency: 'GBP',
        reference: 'Reserve',
      },
    ]),
    threeDsChallenges: Object.fromEntries(
      [
        {
          ...waiting,
          challengeId: '3ds-ferry',
          cardId: 'maya-travel',
          cardLastFour: '4021',
          cardAcceptor: { name: 'Channel Ferries', country: 'FR' },
          transaction: { amount: '214.90', currency: 'EUR' },
          providerCreatedAt: minutesFromNow(0),
          authenticationType: ThreeDsChallengeAuthenticationType.Payment,
        },
        {
          ...waiting,
          challengeId: '3ds-design-tool',
          approverId: 'oliver',
          cardId: 'oliver-trade-fairs',
          cardLastFour: '3387',
          cardAcceptor: { name: 'Inkwell Design', country: 'GB' },
          transaction: { amount: '18.00', currency: 'GBP' },
          providerCreatedAt: minutesFromNow(0),
          authenticationType: ThreeDsChallengeAuthenticationType.Recurring,
        },
      ].map((challenge) => [challenge.challengeId, challenge]),
    ),
  };
}

/** Sends everything that is prepared to those who must confirm it. */
export function sendConfirmations<T extends { payments: PaymentRecords }>(records: T): T {
  for (const confirmations of Object.values(records.payments)) {
    // Goes no deeper than the collections, so a bundle changes its status once and its parts stay
    // as they are.
    for (const confirmation of Object.values<Confirmation>(confirmations)) {
      // Set without regard to the earlier status, so call this before anybody has answered; an
      // approved or rejected one would be pending again.
      confirmation.status = 'pending';
    }
  }
  // The same object that came in, handed back so that the call can wrap the making of the records.
  return records;
}
