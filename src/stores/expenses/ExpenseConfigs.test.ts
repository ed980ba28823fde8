import { Scope } from '#/access/Scope';
import type { ExpenseWorkflowConfig, ExpenseWorkflowPolicy } from '#/contracts/records/expenses';
import { ExpenseWorkflowPolicyType as Type } from '#/contracts/requests/expenseApprovals';

import { ExpenseConfigs } from './ExpenseConfigs';

const people = {
  admin: { isAdmin: true, isAccountant: false, userId: 'maya' },
  accountant: { isAdmin: false, isAccountant: true, userId: 'ines' },
  employee: { isAdmin: false, isAccountant: false, userId: 'oliver' },
};

/** Those who may pay bank expenses, those who may reimburse people, and those who may do either. */
function payersUnder(workflows?: ExpenseWorkflowConfig) {
  const whoever = (may: 'canPayBankExpenses' | 'canPayReimbursableExpenses' | 'canPayExpenses') =>
    Object.entries(people).flatMap(([name, person]) => {
      const accountScope = new Scope();
      const account = { account: undefined, accountServices: undefined, accountScope };
      const configs = new ExpenseConfigs(account, person);
      accountScope.loaded(configs).set(workflows && { workflows });
      return configs[may] ? [name] : [];
    });
  return [
    whoever('canPayBankExpenses'),
    whoever('canPayReimbursableExpenses'),
    whoever('canPayExpenses'),
  ];
}

const user = (userId: string) => ({ type: Type.User, userId });

test.each<[string, ExpenseWorkflowPolicy[], payers: string[]]>([
  ['accountants', [{ type: Type.Accountant }], ['accountant']],
  ['accountants and admins', [{ type: Type.AccountantAndAdmin }], ['admin', 'accountant']],
  ['admins', [{ type: Type.Admin }], ['admin']],
  ['people by name', [user('leo'), user('oliver')], ['employee']],
  ['managers, whoever is named besides', [{ type: Type.TeamManager }, user('oliver')], []],
  ['nobody', [], []],
])('expenses that %s pay', (_, policies, payers) => {
  expect(payersUnder({ bank: { pay: { policies } } })).toEqual([payers, [], payers]);
  expect(payersUnder({ reimbursable: { reimburse: { policies } } })).toEqual([[], payers, payers]);
});

test('nobody may pay before the rules are known', () => {
  expect(payersUnder()).toEqual([[], [], []]);
});
