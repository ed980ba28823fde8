import '#/i18n/i18n';

import { computed, observable, runInAction } from 'mobx';
import { act, create } from 'react-test-renderer';

import type { RootStore } from '#/app/RootStore';
import { ExpensePaymentType, ExpenseStatus } from '#/contracts/expenses/expenses';
import type { ExpenseRecord } from '#/contracts/records/expenses';
import { ExpenseApprovalRequestStatus } from '#/contracts/requests/expenseApprovals';
import { ExpenseList } from '#/screens/expenses/list/ExpenseList';
import { ExpenseStatusIcon } from '#/screens/expenses/list/ExpenseStatusIcon';
import { StoreContext } from '#/stores/StoreContext';

jest.mock('#/screens/expenses/list/ExpenseStatusIcon', () => ({
  ExpenseStatusIcon: jest.fn(() => null),
}));

const expense = (id: number): ExpenseRecord => ({
  id: String(id),
  title: `Taxi ${id}`,
  paymentType: ExpensePaymentType.Card,
  status: ExpenseStatus.Draft,
  ownerId: 'maya',
  createdAt: '2026-03-04T10:00:00.000Z',
  document: { hasProof: true },
  reconciliation: { totalAmount: 12, currency: 'GBP', customFields2: {} },
  approval: { id: `${id}-approval`, status: ExpenseApprovalRequestStatus.Draft },
});

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const stores = { expenseStore: {}, cardStore: {} } as RootStore;

test('a change to one expense draws one row again, also when the whole list comes anew', () => {
  const load = () => Array.from({ length: 8 }, (_, id) => expense(id));
  const expenses = observable.box(load(), { deep: false });
  const groups = computed(() => [{ key: 'Mar 04, 2026', data: expenses.get() }]);
  const source = {
    get expenses() {
      return expenses.get();
    },
    get expenseGroups() {
      return groups.get();
    },
    isLoadingExpenses: false,
    isRefreshingExpenses: false,
    hasLoadingFailed: false,
    hasContinuingFailed: false,
    hasMoreExpenses: false,
    refreshExpenses: async () => undefined,
    loadMoreExpenses: async () => undefined,
  };
  const account = { baseCurrency: 'GBP' } as RootStore['accountStore']['account'];
  const drawRow = jest.mocked(ExpenseStatusIcon);

  act(() => {
    create(
      <StoreContext value={stores}>
        <ExpenseList
          accountStore={{ account }}
          expenseStore={source}
          systemStore={{ hasNetworkConnection: true }}
          onItemPress={jest.fn()}
        />
      </StoreContext>,
    );
  });
  expect(drawRow).toHaveBeenCalledTimes(8);

  drawRow.mockClear();
  const changed = { ...expense(3), title: 'Train' };
  act(() => runInAction(() => expenses.set(load().with(3, changed))));
  expect(drawRow.mock.calls.map(([{ expense: drawn }]) => drawn)).toEqual([changed]);
});
