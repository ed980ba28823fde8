import { AccountsService } from '#/services/accounts/AccountsService';
import { AuditLogsService } from '#/services/auditLogs/AuditLogsService';
import { BalancesService } from '#/services/balances/BalancesService';
import { OpenBankingService } from '#/services/balances/OpenBankingService';
import { BankAccountsService } from '#/services/bankDetails/BankAccountsService';
import { IbanService } from '#/services/bankDetails/IbanService';
import { CardRequestsService } from '#/services/cardRequests/CardRequestsService';
import { FundRequestsService } from '#/services/cardRequests/FundRequestsService';
import { CardService } from '#/services/cards/CardService';
import { SpendPoliciesService } from '#/services/cards/SpendPoliciesService';
import { CustomFieldsService } from '#/services/customFields/CustomFieldsService';
import { DevicesService } from '#/services/devices/DevicesService';
import { ExpenseCategoriesService } from '#/services/expenses/ExpenseCategoriesService';
import { ExpenseFieldsService } from '#/services/expenses/ExpenseFieldsService';
import { ExpensesService } from '#/services/expenses/ExpensesService';
import { ExpenseWorkflowsService } from '#/services/expenses/ExpenseWorkflowsService';
import { GoogleApiService } from '#/services/google/GoogleApiService';
import { createAccountApiClient } from '#/services/http/clients';
import { ServiceError, StatusCodes } from '#/services/http/errors';
import { InboxService } from '#/services/inbox/InboxService';
import { TriageRequestsService } from '#/services/inbox/TriageRequestsService';
import { LiveFeedService } from '#/services/liveFeed/LiveFeedService';
import { MfaService } from '#/services/mfa/MfaService';
import { allMfaFactors } from '#/services/mfa/types';
import { MileageService } from '#/services/mileage/MileageService';
import { BalancePaymentsService } from '#/services/payments/BalancePaymentsService';
import { BalanceWithdrawalsService } from '#/services/payments/BalanceWithdrawalsService';
import { ExternalPaymentsService } from '#/services/payments/ExternalPaymentsService';
import { ThreeDsChallengesService } from '#/services/payments/ThreeDsChallengesService';
import { PerDiemService } from '#/services/perDiem/PerDiemService';
import { PurchaseOrdersService } from '#/services/purchaseOrders/PurchaseOrdersService';
import { SecurityService } from '#/services/security/SecurityService';
import { SubscriptionsService } from '#/services/subscriptions/SubscriptionsService';
import { SuppliersService } from '#/services/suppliers/SuppliersService';
import { InsuranceService } from '#/services/users/InsuranceService';
import { UsersService } from '#/services/users/UsersService';
import { VacationsService } from '#/services/vacations/VacationsService';

/** The service classes and their factories, by domain. */
export const Services = {
  Accounts: { Service: AccountsService },
  AuditLogs: factoryOf(AuditLogsService),
  BalancePayments: factoryOf(BalancePaymentsService),
  BalanceWithdrawals: factoryOf(BalanceWithdrawalsService),
  Balances: factoryOf(BalancesService),
  BankAccounts: factoryOf(BankAccountsService),
  CardRequests: factoryOf(CardRequestsService),
  Cards: factoryOf(CardService),
  CustomFields: { V2: { Service: CustomFieldsService } },
  Devices: { Service: DevicesService },
  ExpenseCategories: { Service: ExpenseCategoriesService },
  ExpenseFields: factoryOf(ExpenseFieldsService),
  ExpenseWorkflows: factoryOf(ExpenseWorkflowsService),
  Expenses: { Service: ExpensesService },
  ExternalPayments: factoryOf(ExternalPaymentsService),
  FundRequests: factoryOf(FundRequestsService),
  GoogleApi: factoryOf(GoogleApiService),
  Iban: factoryOf(IbanService),
  Inbox: factoryOf(InboxService),
  Insurance: factoryOf(InsuranceService),
  LiveFeed: factoryOf(LiveFeedService),
  Mfa: { allMfaFactors, Service: MfaService },
  Mileage: factoryOf(MileageService),
  OpenBanking: factoryOf(OpenBankingService),
  PerDiem: {
    createService: (accountId: string) => new PerDiemService(createAccountApiClient(accountId)),
  },
  PurchaseOrders: factoryOf(PurchaseOrdersService),
  Security: { Service: SecurityService },
  SpendPolicies: { Service: SpendPoliciesService },
  Subscriptions: { Service: SubscriptionsService },
  Suppliers: { Service: SuppliersService },
  ThreeDsChallenges: factoryOf(ThreeDsChallengesService),
  TriageRequests: factoryOf(TriageRequestsService),
  Users: { Service: UsersService },
  Vacations: factoryOf(VacationsService),
  ServiceError,
  StatusCodes,
};

function factoryOf<Needs extends unknown[], Service>(
  ServiceClass: new (...needs: Needs) => Service,
) {
  return { createService: (...needs: Needs) => new ServiceClass(...needs) };
}
