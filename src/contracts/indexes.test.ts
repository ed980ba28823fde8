/*
 * Guards the index modules against exporting the wrong declaration where several modules use the
 * same name. The indexes and the declaring modules are imported as namespaces, and each row of the
 * table pairs an index with the one module whose declaration it must expose. A name that is itself
 * a namespace, such as Subscriptions, is wrapped in an object so that the same lookup by name
 * works for it. Two further tests check that general enumerations stay in their own index and that
 * one error keeps its general value. Type-only exports do not exist at run time, so only values
 * can be checked this way.
 */
import * as Common from './CommonTypes';
import * as Enumerations from './CommonEnumerations';
import * as Main from './ApiContracts';
import * as Core from './ApiContractsCore';
import * as RecordsOnly from './RecordsOnly';
import * as accountContracts from './accounts/accountContracts';
import * as userContracts from './accounts/userContracts';
import * as cardRequests from './cards/cardRequests';
import * as cardStatus from './cards/cardStatus';
import * as commonCardStatus from './cards/commonCardStatus';
import * as coreExpensePaymentType from './expenses/coreExpensePaymentType';
import * as expenseRequestErrorType from './expenses/expenseRequestErrorType';
import * as expenses from './expenses/expenses';
import * as commonFileType from './exports/commonFileType';
import * as exportsOfReports from './exports/exports';
import * as commonUserMessageType from './inbox/commonUserMessageType';
import * as userMessageType from './inbox/userMessageType';
import * as CorePurchaseOrders from './purchaseOrders/CorePurchaseOrders';
import * as PurchaseOrders from './purchaseOrders/PurchaseOrders';
import * as expenseApprovals from './requests/expenseApprovals';
import * as CoreSubscriptions from './subscriptions/CoreSubscriptions';
import * as Subscriptions from './subscriptions/Subscriptions';

// Several modules declare these names. If one fails, its index takes the name from another module.
it.each([
  ['CommonTypes', 'CardStatus', Common, commonCardStatus],
  ['ApiContracts', 'CardStatus', Main, cardStatus],
  ['ApiContractsCore', 'CardStatus', Core, cardStatus],
  ['CommonTypes', 'ExpensePaymentType', Common, coreExpensePaymentType],
  ['ApiContracts', 'ExpensePaymentType', Main, expenses],
  ['ApiContractsCore', 'ExpensePaymentType', Core, coreExpensePaymentType],
  ['CommonTypes', 'UserMessageType', Common, commonUserMessageType],
  ['ApiContracts', 'UserMessageType', Main.UserMessages, userMessageType],
  ['ApiContracts', 'Subscriptions', Main, { Subscriptions }],
  ['ApiContractsCore', 'Subscriptions', Core, { Subscriptions: CoreSubscriptions }],
  ['ApiContracts', 'PurchaseOrders', Main, { PurchaseOrders }],
  ['ApiContractsCore', 'PurchaseOrders', Core, { PurchaseOrders: CorePurchaseOrders }],
  ['CommonTypes', 'PeriodType', Common, exportsOfReports],
  ['ApiContracts', 'UserStatus', Main, userContracts],
  ['ApiContracts', 'MarketingAttributes', Main, userContracts],
  ['ApiContracts', 'ConsentType', Main, accountContracts],
  ['ApiContracts', 'CardRequestErrors', Main, cardRequests],
  ['ApiContracts', 'ExpenseRequestErrorType', Main, expenseRequestErrorType],
  ['ApiContractsCore', 'ExpenseRequestErrorType', Core, expenseApprovals],
  ['ApiContracts', 'MerchantsApi', Main, { MerchantsApi: RecordsOnly }],
  ['CommonTypes', 'FileType', Common, commonFileType],
] as [string, string, Record<string, unknown>, Record<string, unknown>][])(
  '%s exports the right %s',
  (_index, name, index, declaration) => {
    // Needed before the comparison: if the index and the declaring module both lacked the name,
    // the next check would compare undefined with undefined and pass.
    expect(index[name]).toBeDefined();
    // The check is on identity, not on content, so a different object with the same keys and
    // strings still fails. It also holds for the namespace rows, because a module has a single
    // namespace object however it is imported or exported.
    expect(index[name]).toBe(declaration[name]);
  },
);

// Checks both directions: the names must be present in CommonEnumerations and absent from
// CommonTypes, so moving one or exporting it from both fails.
it('offers the general enumerations through the enumerations index alone', () => {
  // A sample, not the full set; a new general enumeration is checked only once its name is added
  // here.
  const general = ['Country', 'Role', 'CardStyle', 'BiometryType', 'WiseCurrency', 'Platforms'];
  // Filtering down to the offending names and expecting an empty list makes a failure show which
  // names are missing. If only Role were gone, the report would show ['Role'] instead of a bare
  // false.
  expect(general.filter((name) => !(name in Enumerations))).toEqual([]);
  // The condition is reversed here, so this list holds the names that CommonTypes exports as well.
  expect(general.filter((name) => name in Common)).toEqual([]);
});

// The table above shows that ApiContracts exports the CardRequestErrors of cardRequests, but it
// would pass whatever strings that object held. This test pins the string itself.
it('keeps the general errors where card requests have errors of the same name', () => {
  // If the card request error of the same name took precedence over the general one, this value
  // would change while the key stayed the same.
  expect(Main.CardRequestErrors.InvalidOperation).toBe('Request_InvalidOperation');
});
