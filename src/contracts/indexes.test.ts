import * as Common from './CommonTypes';
import * as Enumerations from './CommonEnumerations';
import * as Main from './ApiContracts';
import * as Core from './ApiContractsCore';

const size = (record: object) => Object.keys(record).length;

// Some names are declared more than once, and each index must export the right declaration.
it.each([
  ['CardStatus', size(Common.CardStatus), 3],
  ['CardStatus', size(Main.CardStatus), 17],
  ['CardStatus', size(Core.CardStatus), 17],
  ['ExpensePaymentType', Object.keys(Main.ExpensePaymentType)[0], 'Bank'],
  ['ExpensePaymentType', Object.keys(Core.ExpensePaymentType)[0], 'Reimbursable'],
  ['ExpensePaymentType', Object.keys(Common.ExpensePaymentType)[0], 'Reimbursable'],
  ['UserMessageType', Object.keys(Main.UserMessages.UserMessageType)[0], 'CardRequest'],
  ['UserMessageType', Object.keys(Common.UserMessageType)[0], 'CardAtmRequest'],
  ['Subscriptions', size(Main.Subscriptions), 4],
  ['Subscriptions', size(Core.Subscriptions), 2],
  [
    'PurchaseOrderConfig',
    'PurchaseOrderConfig' in Main.PurchaseOrders.PurchaseOrderAuditLogTargetType,
    true,
  ],
  [
    'PurchaseOrderConfig',
    'PurchaseOrderConfig' in Core.PurchaseOrders.PurchaseOrderAuditLogTargetType,
    false,
  ],
  ['PeriodType', size(Common.PeriodType), 3],
  ['UserStatus', Main.UserStatus.PendingEmailVerification, 'pendingEmailVerification'],
  ['MarketingAttributes', size(Main.MarketingAttributes), 8],
  ['ConsentType', size(Main.ConsentType), 3],
  ['ExpenseRequestErrorType', size(Main.ExpenseRequestErrorType), 10],
  ['ExpenseRequestErrorType', size(Core.ExpenseRequestErrorType), 11],
  ['MerchantsApi', size(Main.MerchantsApi), 0],
  ['FileType', size(Common.FileType), 12],
])('offers the right %s: %s', (_name, actual, expected) => {
  expect(actual).toBe(expected);
});

it('offers the general enumerations through the enumerations index alone', () => {
  const general = ['Country', 'Role', 'CardStyle', 'BiometryType', 'WiseCurrency', 'Platforms'];
  expect(general.filter((name) => !(name in Enumerations))).toEqual([]);
  expect(general.filter((name) => name in Common)).toEqual([]);
});

it('keeps the general errors where card requests have errors of the same name', () => {
  expect(Main.CardRequestErrors.InvalidOperation).toBe('Request_InvalidOperation');
  expect(size(Main.CardRequestErrors)).toBe(10);
});
