/** @jest-environment node */
import './nodeFetch';

import { observable, observe, runInAction, when } from 'mobx';

import { createSandbox, type Sandbox } from './Sandbox';
import { IDENTITY_SETTINGS } from './identity/settings';
import { AccessControlStore } from '#/access/AccessControlStore';
import { AccountStore } from '#/access/AccountStore';
import { CONFIG } from '#/config';
import { ExpensePaymentType } from '#/contracts/expenses/expenses';
import { ExpenseFilterStatus, type ExpenseRecord } from '#/contracts/records/expenses';
import i18n from '#/i18n/i18n';
import { identity } from '#/platform/identity';
import { registerToastHost } from '#/platform/toast';
import type { Upload } from '#/platform/upload';
import { AccountsService } from '#/services/accounts/AccountsService';
import { createApiClient, createVerificationApiClient } from '#/services/http/clients';
import { MfaService } from '#/services/mfa/MfaService';
import { InsuranceService } from '#/services/users/InsuranceService';
import { DocumentType } from '#/services/http/FileClient';
import { UsersService } from '#/services/users/UsersService';
import type { CustomFieldModel } from '#/stores/customFields/customFieldModel';
import { CustomFieldStore } from '#/stores/customFields/CustomFieldStore';
import { ExpenseStore } from '#/stores/expenses/ExpenseStore';
import { SharedFilesExpensesStore } from '#/stores/expenses/SharedFilesExpensesStore';
import { AuthConfigStore } from '#/stores/mfa/AuthConfigStore';
import { TeamStore } from '#/stores/teams/TeamStore';
import { UserStore } from '#/stores/users/UserStore';

const mockValues = new Map<string, string>();
jest.mock('#/platform/keychain', () => ({
  keychain: {
    get: async () => undefined,
    set: async () => undefined,
    reset: async () => undefined,
  },
}));
jest.mock('#/platform/keyValueStorage', () => ({
  keyValueStorage: {
    get: async (key: string) => mockValues.get(key),
    set: async (key: string, value: string) => void mockValues.set(key, value),
    remove: async (key: string) => void mockValues.delete(key),
  },
}));
jest.mock('#/platform/pushToken', () => ({ getPlatformToken: async () => undefined }));
jest.mock('#/platform/push', () => ({ setApplicationIconBadgeNumber: async () => undefined }));
jest.mock('#/platform/upload', () => ({
  uploadFiles: async ({ url, headers, files }: Upload) => {
    const parts = files.map(
      ({ name, fileName, contentType }) =>
        `--part\r\nContent-Disposition: form-data; name="${name}"; filename="${fileName}"\r\n` +
        `Content-Type: ${contentType}\r\n\r\nA picture\r\n`,
    );
    const answer = await fetch(url, {
      method: 'POST',
      headers: { ...headers, 'Content-Type': 'multipart/form-data; boundary=part' },
      body: `${parts.join('')}--part--\r\n`,
    });
    return { status: answer.status, body: await answer.text() };
  },
}));

let sandbox: Sandbox;
let app: ReturnType<typeof startApp>;
const toasts: string[] = [];

beforeAll(async () => {
  sandbox = await createSandbox();
  CONFIG.API_URL = `${sandbox.url}/platform`;
  CONFIG.VERIFICATION_API_URL = `${sandbox.url}/v1`;
  registerToastHost(({ text1 }) => toasts.push(text1));
});
afterAll(() => sandbox.close());

beforeEach(async () => {
  sandbox.reset();
  mockValues.clear();
  toasts.length = 0;
  app = startApp();
  await identity.signIn('maya@halden.example', 'corvane-demo1');
  await settled();
});
afterEach(async () => {
  await identity.signOut();
  [app.expenses, app.customFields, app.accounts, app.users].forEach((store) => store.dispose());
});

function startApp() {
  const authConfig = new AuthConfigStore({
    region: IDENTITY_SETTINGS.REGION,
    userPoolId: IDENTITY_SETTINGS.USER_POOL_ID,
    flowType: 'USER_SRP_AUTH',
    clientId: IDENTITY_SETTINGS.CLIENT_ID,
    restrictedClientId: IDENTITY_SETTINGS.RESTRICTED_CLIENT_ID,
    legacyAuthMode: false,
  });
  identity.configure({ endpoint: `${sandbox.url}/identity/` });
  authConfig.configureAuthForLegacy();
  const client = createApiClient();
  const navigation = {
    openConfirmLoginScreen: jest.fn(),
    goBack: jest.fn(),
    openExpense: jest.fn(),
    openExpenses: jest.fn(),
    openExpenseExtraction: jest.fn(),
  };
  const security = observable(
    { showSecurityCodeModal: false, onAuthFlowCompleted: undefined as (() => unknown) | undefined },
    undefined,
    { deep: false },
  );
  const users = new UserStore(
    new UsersService(client),
    new MfaService(createVerificationApiClient()),
    new InsuranceService(client),
    authConfig,
    navigation,
    { appState: 'active', getDeviceInfo: async () => ({ name: 'Phone', model: '1', brand: 'T' }) },
  );
  const accounts = new AccountStore(new AccountsService(client), users);
  const access = new AccessControlStore(accounts, users);
  const customFields = new CustomFieldStore(accounts, users);
  const teams = new TeamStore(customFields, accounts, users);
  const expenses = new ExpenseStore(
    access,
    accounts,
    users,
    navigation,
    security,
    customFields,
    teams,
  );
  expenses.setTranslation(i18n.t);
  return { navigation, security, users, accounts, customFields, expenses };
}

const settled = () =>
  when(() => Boolean(app.expenses.filteredExpenses) && app.customFields.isLoaded);

function switchTo(accountId: string) {
  const account = app.accounts.accounts?.find(({ id }) => id === accountId);
  if (!account) throw new Error(`There is no account ${accountId}`);
  app.accounts.switchAccount(account);
}

function first<T>(list: T[] | undefined): T {
  const [item] = list ?? [];
  if (item === undefined) throw new Error('The list is empty');
  return item;
}

/** Opens an expense that may still be changed. */
function openDraft(): ExpenseRecord {
  const expense = first(app.expenses.filteredExpenses);
  app.expenses.setCurrentExpense(expense);
  return expense;
}

function fieldNamed(name: string): CustomFieldModel {
  const field = app.customFields.mobileCustomFields[name];
  if (!field) throw new Error(`There is no field ${name}`);
  return field;
}

const callsOf = (method: string, path: string) =>
  sandbox.requests.filter((call) => call.method === method && call.path === `/platform${path}`);

async function until(isTrue: () => boolean) {
  while (!isTrue()) await new Promise((resolve) => setTimeout(resolve, 5));
}

describe('the list', () => {
  test('is loaded to its end, although the phone hides some of the expenses', async () => {
    const { expenses } = app;
    while (expenses.hasMoreExpenses) await expenses.loadMoreExpenses();
    const search = callsOf('POST', '/expenses-search').length;
    expect(expenses.expenses).toHaveLength(expenses.waitingForInputOrSubmitCount);
    expect(expenses.filteredExpenses?.length).toBe(expenses.total);
    expect(expenses.expenses?.length).toBeGreaterThan(expenses.total);
    await expenses.loadMoreExpenses();
    expect(callsOf('POST', '/expenses-search')).toHaveLength(search);
  });

  test('belongs to the account chosen last, whichever answers first', async () => {
    sandbox.faults.add({ path: '/platform/expenses-search', delayMs: 80, times: 1 });
    const slow = app.expenses.refreshExpenses();
    await until(() => callsOf('POST', '/expenses-search').length === 2);
    switchTo('halden-de');
    expect(app.expenses.expenses).toBeUndefined();
    await settled();
    const german = app.expenses.expenses;
    await slow;
    await until(() => callsOf('POST', '/expenses-search')[1]?.status === 200);
    await app.expenses.getExpenseCounts();
    expect(app.expenses.expenses).toBe(german);
    expect(german?.every(({ id }) => sandbox.records.expenses[id]?.accountId === 'halden-de')).toBe(
      true,
    );
  });

  test('that fails after a change of filter can be loaded again, settings included', async () => {
    sandbox.faults.add({ path: '/platform/expenses-search', status: 500, times: 2 });
    sandbox.faults.add({ path: '/platform/expense-workflows', status: 500, times: 1 });
    switchTo('halden-de');
    await when(() => !app.expenses.isLoadingExpenses && app.expenses.hasLoadingFailed);
    await app.expenses.changeFilterStatus(ExpenseFilterStatus.All);
    expect([app.expenses.expenses, app.expenses.hasLoadingFailed]).toEqual([undefined, true]);
    await app.expenses.refreshExpenses();
    expect(app.expenses.hasLoadingFailed).toBe(false);
    expect(app.expenses.expenseGroups.length).toBeGreaterThan(0);
  });

  test('learns with a refresh which teams there are, when that failed before', async () => {
    const areKnown = () => Boolean(app.customFields.customFieldsMap.get('teams')?.withValues);
    await when(areKnown);
    sandbox.faults.add({ path: '/platform/custom-fields/teams', status: 500, times: 1 });
    switchTo('halden-de');
    await until(() => callsOf('GET', '/custom-fields/teams').at(-1)?.status === 500);
    await when(() => !app.customFields.isLoaded);
    await app.expenses.refreshExpenses();
    await when(areKnown);
  });

  test('stands although one of the expenses lacks its coding', async () => {
    const expense = { id: 'bare', title: 'Bare', createdAt: '2026-03-04T10:00:00.000Z' };
    const body = { items: [expense], total: 1 };
    sandbox.faults.add({ path: '/platform/expenses-search', status: 200, body, times: 1 });
    await app.expenses.refreshExpenses();
    expect(app.expenses.filteredExpenses).toMatchObject([expense]);
  });

  test('keeps the records of all other expenses when one changes', async () => {
    const before = app.expenses.filteredExpenses ?? [];
    const changed = openDraft();
    let lists = 0;
    const stop = observe(app.expenses, 'expenseGroups', () => (lists += 1));
    app.expenses.setCustomFieldTextValue({ id: 'guests', label: 'Guests' }, 'A');
    expect(lists).toBe(0);
    await app.expenses.updateExpense(changed, { note: 'New shoes' });
    stop();
    const after = new Set(app.expenses.filteredExpenses);
    expect(before.filter((expense) => !after.has(expense))).toEqual([changed]);
  });
});

test('shared files can be attached to the expenses without a proof', async () => {
  const sharedFiles = { clearState: jest.fn() };
  const { expenses, accounts, navigation } = app;
  const store = new SharedFilesExpensesStore(expenses, accounts, navigation, sharedFiles);
  switchTo('halden-de');
  await when(() => store.expenses !== undefined);
  expect(store.expenses?.map(({ id }) => id)).toEqual(['maya-kaffee-1']);
  expenses.setCurrentExpense(first(store.expenses));
  await store.uploadDocuments([{ type: DocumentType.Image, uri: 'a.jpg' }]);
  expect(sandbox.records.expenses['maya-kaffee-1']?.documents).toHaveLength(1);
  expect(sharedFiles.clearState).toHaveBeenCalledTimes(1);
  store.dispose();
});

describe('changes to an expense', () => {
  test('that the platform refuses are taken back, and only they', async () => {
    const expense = openDraft();
    sandbox.faults.add({ method: 'PATCH', path: '/platform/expenses/*', status: 500, times: 1 });
    const reconciliation = { totalAmount: 1, currency: 'SEK' };
    const refused = app.expenses.updateExpense(expense, { reconciliation });
    const accepted = app.expenses.updateExpense(expense, { note: 'For the fair' });
    expect(app.expenses.expense).toMatchObject({
      note: 'For the fair',
      reconciliation: { ...expense.reconciliation, ...reconciliation },
    });
    await expect(refused).rejects.toMatchObject({ name: 'EXPENSE_UPDATE' });
    await accepted;
    expect(app.expenses.expense?.reconciliation).toEqual(expense.reconciliation);
    expect(app.expenses.expense?.note).toBe('For the fair');
    expect(app.expenses.isSaving).toBe(false);
  });

  test('leave the rest as it is when the platform answers with them alone', async () => {
    const expense = openDraft();
    const body = { id: expense.id, note: 'For the fair' };
    sandbox.faults.add({ method: 'PATCH', path: '/platform/expenses/*', status: 200, body });
    const saved = await app.expenses.updateExpense(expense, { note: body.note });
    expect(saved).toEqual({ ...expense, note: body.note });
    expect(app.expenses.expense).toEqual(saved);
  });

  test('a text survives a reload and a failed save, and goes with the next one', async () => {
    const { id } = openDraft();
    app.expenses.setCustomFieldTextValue({ id: 'guests', label: 'Guests' }, 'Ana');
    await app.expenses.refreshExpenses();
    const text = () => app.expenses.expense?.reconciliation.customFields2.guests?.value;
    expect(text()).toBe('Ana');

    sandbox.faults.add({ method: 'PATCH', path: '/platform/expenses/*', status: 500, times: 1 });
    await expect(app.expenses.saveCustomFieldTextValue()).rejects.toThrow();
    expect([text(), toasts]).toEqual(['Ana', ['Expense update failed! Please, try again.']]);
    await app.expenses.saveCustomFieldTextValue();
    const saved = sandbox.records.expenses[id]?.reconciliation.customFields2;
    expect(saved?.guests?.value).toBe('Ana');
  });

  test('a chosen value is sent with its ancestors, cleared, and suggested from then on', async () => {
    const { id } = openDraft();
    await app.customFields.loadCustomFieldValues('cost-centre');
    const field = fieldNamed('Cost centre');
    const shop = field.values.find((value) => value.id === 'bristol-shop');
    await app.expenses.selectCustomField(field, shop);
    const saved = () => sandbox.records.expenses[id]?.reconciliation.customFields2['cost-centre'];
    expect(saved()?.selectedValues).toMatchObject({
      'bristol-shop': { parentId: 'bristol', childId: null },
      bristol: { parentId: 'south-west', childId: 'bristol-shop' },
      'south-west': { parentId: null, childId: 'bristol' },
    });
    expect(app.customFields.getCustomFieldSuggestions(field)).toEqual([shop]);
    await app.expenses.selectCustomField(field);
    expect(saved()).toBeUndefined();
  });

  test('documents that arrive late go to the expense they were sent to', async () => {
    const [one, other] = app.expenses.filteredExpenses ?? [];
    if (!one || !other) throw new Error('Two expenses are needed');
    app.expenses.setCurrentExpense(one);
    sandbox.faults.add({ method: 'POST', path: '/platform/expenses/*/documents', delayMs: 50 });
    const upload = app.expenses.uploadDocuments([{ type: DocumentType.Image, uri: 'a.jpg' }]);
    app.expenses.setCurrentExpense(other);
    await app.expenses.loadDocuments();
    const { documents } = app.expenses;
    await upload;
    expect(app.expenses.documents).toBe(documents);
    expect(app.expenses.expense).toBe(other);
  });

  test('a deleted expense is not brought back by an answer that was on its way', async () => {
    const { Card } = ExpensePaymentType;
    const expense = first(app.expenses.expenses?.filter(({ paymentType }) => paymentType !== Card));
    app.expenses.setCurrentExpense(expense);
    sandbox.faults.add({ method: 'PATCH', path: '/platform/expenses/*', delayMs: 50, times: 1 });
    const save = app.expenses.updateExpense(expense, { note: 'Late' }).catch(() => undefined);
    await app.expenses.deleteExpense(expense);
    await save;
    expect(app.expenses.expense).toBeUndefined();
    expect(app.expenses.expenses?.some(({ id }) => id === expense.id)).toBe(false);
  });
});

describe('a new expense', () => {
  const files = [{ type: DocumentType.Image, uri: 'receipt.jpg' }];

  test('exists once, however often its upload fails', async () => {
    const path = '/platform/expenses/*/documents';
    sandbox.faults.add({ method: 'POST', path, status: 500, times: 1 });
    const create = () => app.expenses.createExpense(files, ExpensePaymentType.Reimbursable);
    await expect(create()).rejects.toThrow();
    await create();
    expect(callsOf('POST', '/expenses')).toHaveLength(1);
    expect(app.expenses.expense).toMatchObject({
      title: '*New Expense',
      document: { hasProof: true },
    });
    expect(app.navigation.openExpenseExtraction).toHaveBeenCalledWith('reimbursable');
  });

  test('opens although another reload overtakes the one that was to show it', async () => {
    sandbox.faults.add({ path: '/platform/expenses-search', delayMs: 40, times: 2 });
    const creation = app.expenses.createExpense([], ExpensePaymentType.Reimbursable);
    await until(() => callsOf('POST', '/expenses-search').length === 2);
    await Promise.all([app.expenses.loadExpenses(), creation]);
    expect(app.navigation.openExpenseExtraction).toHaveBeenCalledTimes(1);
  });

  test('leaves the form even when the list cannot be loaded', async () => {
    sandbox.faults.add({ path: '/platform/expenses-search', status: 500, times: 1 });
    await app.expenses.createExpense([], ExpensePaymentType.Reimbursable);
    expect(app.navigation.goBack).toHaveBeenCalledTimes(1);
  });
});

describe('an expense from a push message', () => {
  const push = { type: 'NewExpense', accountId: 'halden-de', expenseId: 'maya-parken-1' };

  test('opens in its account, also when a filter changes before the list is there', async () => {
    sandbox.faults.add({ path: '/platform/expenses-search', delayMs: 40, times: 1 });
    await app.expenses.handleNewExpenseNotification(push);
    await app.expenses.changeFilterStatus(ExpenseFilterStatus.All);
    await until(() => app.navigation.openExpense.mock.calls.length > 0);
    expect(app.expenses.expense?.id).toBe('maya-parken-1');
    expect(app.navigation.openExpense.mock.calls).toEqual([[{ forcePickDocument: true }]]);
  });

  test('waits for the security code', async () => {
    runInAction(() => (app.security.showSecurityCodeModal = true));
    await app.expenses.handleNewExpenseNotification(push);
    await when(() => app.security.onAuthFlowCompleted !== undefined);
    expect(app.navigation.openExpense).not.toHaveBeenCalled();
    await app.security.onAuthFlowCompleted?.();
    expect(app.navigation.openExpense).toHaveBeenCalledTimes(1);
  });

  test('that nobody knows leads to the list', async () => {
    await app.expenses.handleNewExpenseNotification({ ...push, accountId: 'nobodys' });
    expect(app.accounts.account?.id).toBe('halden-uk');
    await app.expenses.handleNewExpenseNotification({ ...push, accountId: 'halden-uk' });
    expect(app.navigation.openExpenses).toHaveBeenCalledTimes(1);
  });
});
