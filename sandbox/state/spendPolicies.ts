/*
 * Provides the spending rules that the cards of the British and the German account can start with.
 * The three policies differ on purpose in limits, approval mode and optional restrictions, so that
 * between them they cover automatic, manager, admin, named-user and group approval. What a policy
 * leaves out stays undefined; nothing here fills in defaults.
 */
import {
  ApprovalMode,
  ApprovalType,
  LimitMode,
  MerchantRuleAction,
} from '#/contracts/cards/SpendPolicies';
import type { SpendPolicy } from '#/contracts/records/cards';
import { byId } from './byId';
import type { Writable } from './Writable';

/**
 * Without "as const" these would be plain strings, and the days of uk-travel would lose their
 * literal types. Each name becomes one entry there, from 07:00 to 20:00, so the weekend has none.
 */
const weekdays = ['monday', 'tuesday', 'wednesday', 'thursday', 'friday'] as const;

/**
 * The account is added to the contract's policy, as policies of several accounts lie in one
 * record.
 */
export type AccountSpendPolicy = Writable<SpendPolicy> & { accountId: string };

/**
 * Each of the two accounts has one policy marked as default; uk-travel leaves the mark out.
 * Readers must expect gaps: de-standard has no singleTransactionLimit, and the last rule of
 * uk-standard has no amount. The approver in uk-travel is stored by id and by name, so renaming
 * Inês in people.ts means changing it here as well.
 */
export const createSpendPolicies = (): Record<string, AccountSpendPolicy> =>
  byId<AccountSpendPolicy>([
    {
      id: 'uk-standard',
      accountId: 'halden-uk',
      name: 'Standard',
      isDefault: true,
      monthlyBudget: 1000,
      dailyLimit: 400,
      singleTransactionLimit: 250,
      allowOnlinePayments: true,
      allowCash: false,
      allowAtmRequestsWithdrawal: true,
      limitMode: LimitMode.PerRequest,
      approvalMode: ApprovalMode.MostRelevantRule,
      approvalRules: [
        { approvalType: ApprovalType.Auto, amount: 100 },
        { approvalType: ApprovalType.Manager, amount: 1000 },
        { approvalType: ApprovalType.Admin },
      ],
      autoBlockingRules: { maxLateExpensesCount: 5 },
    },
    {
      id: 'uk-travel',
      accountId: 'halden-uk',
      name: 'Travel',
      monthlyBudget: 3000,
      dailyLimit: 1200,
      allowOnlinePayments: true,
      allowCash: true,
      limitMode: LimitMode.Accumulating,
      approvalMode: ApprovalMode.BottomChain,
      approvalRules: [
        { approvalType: ApprovalType.Auto, amount: 500 },
        {
          approvalType: ApprovalType.User,
          amount: 2000,
          userId: 'ines',
          userName: 'Inês Carvalho',
        },
        { approvalType: ApprovalType.Admin, amount: 5000 },
      ],
      merchantRules: {
        action: MerchantRuleAction.Allow,
        merchants: ['Northline Rail', 'Skylark Air', 'Harbour Hotels', 'City Cabs', 'Petrolia'].map(
          (merchantName) => ({ merchantName }),
        ),
      },
      countryLimit: {
        type: 'whitelist',
        countries: ['GB', 'IE', 'FR', 'DE', 'NL', 'BE', 'ES', 'PT', 'IT'].map((code) => ({ code })),
      },
      timeLimit: {
        timezone: 'Europe/London',
        days: weekdays.map((dayOfWeek) => ({ dayOfWeek, rangeFrom: '07:00', rangeTo: '20:00' })),
      },
    },
    {
      id: 'de-standard',
      accountId: 'halden-de',
      name: 'Standard',
      isDefault: true,
      monthlyBudget: 800,
      dailyLimit: 300,
      allowOnlinePayments: true,
      allowAtmRequestsWithdrawal: false,
      limitMode: LimitMode.PerRequest,
      approvalMode: ApprovalMode.ConcurrentApproval,
      approvalRules: [{ approvalType: ApprovalType.Group, groupName: 'Finance' }],
    },
  ]);
