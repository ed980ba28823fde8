/** @jest-environment node */
import { runInAction, when } from 'mobx';

import { startApp } from '../../../sandbox/startApp';
import { delay } from '#/common/promises';
import { BiometryType } from '#/contracts/general/biometryTypes';
import type { ApprovalRule, SpendPolicy } from '#/contracts/records/cards';
import type { AggregatedCard } from '#/stores/cards/AggregatedCard';
import { isApprovalLimitReached } from '#/stores/cardsScreen/approvalRules';

test('one card stands for all that were shipped, and linked ones show while they are set up', async () => {
  const { stores, sandbox } = await startApp('oliver');
  const { cardStore, cardsScreenStore: screen } = stores;
  screen.onFocus();
  await when(() => screen.cards.length > 0);
  const idsAndStatuses = () => screen.cards.map(({ id, status }) => [id, status.value]);
  expect(idsAndStatuses()).toEqual([
    [undefined, 'inactive'],
    ['oliver-trade-fairs', 'active'],
    ['oliver-continent', 'active'],
    ['oliver-adverts', 'blocked_by_user'],
    ['oliver-samples', 'blocked_by_admin'],
    ['oliver-amex', 'active'],
  ]);
  expect(screen.cards[0]?.cardStyle).toBe('metalGreen');

  const { cards, linkedCards } = sandbox.records;
  Object.values(cards).forEach((card) => (card.status = 'issuing'));
  Object.values(linkedCards).forEach((card) => (card.status = 'issuing'));
  screen.onIndexChanged(4);
  await cardStore.refresh();
  expect(idsAndStatuses()).toEqual([['oliver-amex', 'issuing']]);
  expect(screen.currentCard?.id).toBe('oliver-amex');
});

test('cards and their PIN are for whoever has the security code', async () => {
  const { stores } = await startApp('oliver');
  const { cardsScreenStore: screen, securityStore, systemStore } = stores;
  runInAction(() => (systemStore.appState = 'active'));
  screen.onFocus();
  expect(screen.hideCreditCard).toBe(true);
  for (const answer of ['cancelAppAuth', 'onSuccessAppAuthentication'] as const) {
    screen.openCardPin();
    await when(() => securityStore.showSecurityCodeModal);
    securityStore[answer]({ biometryType: BiometryType.None });
    // Whoever waits for the answer gets it first.
    await delay(0);
    const isAllowed = answer === 'onSuccessAppAuthentication';
    expect([screen.isCardPinOpened, screen.hideCreditCard]).toEqual([isAllowed, !isAllowed]);
  }
  screen.dispose();
});

test('a request that waits is opened as what it is', async () => {
  const { stores } = await startApp('oliver');
  const { cardStore, cardsScreenStore: screen, navigationStore } = stores;
  await when(() => cardStore.cards !== undefined);
  screen.onIndexChanged(screen.cards.findIndex(({ id }) => id === 'oliver-trade-fairs'));
  const open = jest.spyOn(navigationStore.inbox, 'fundRequestDetails').mockImplementation();
  screen.viewPendingFundRequest();
  screen.viewPendingAtmRequest();
  expect(open.mock.calls.map(([request]) => request.id)).toEqual([
    'funds-fair-stand',
    'cash-market',
  ]);
});

test.each([
  [[{ amount: 1000 }, { amount: 500 }], 1000, true],
  [[{ amount: 1000 }, { amount: 500 }], 999.99, false],
  [[{}, { amount: 500 }], 5000, false],
  [[], 5000, false],
])(
  'with the rules %j and %d approved the limit is reached: %s',
  (rules, approvedFunds, expected) => {
    const spendPolicy: Partial<SpendPolicy> = { approvalRules: rules as ApprovalRule[] };
    const card = { approvedFunds, spendPolicy } as AggregatedCard;
    expect(isApprovalLimitReached(card)).toBe(expected);
  },
);
