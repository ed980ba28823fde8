import type { NavigatorScreenParams } from '@react-navigation/native';

import type { CardType } from '#/contracts/cards/cards';
import type { ExpensePaymentType } from '#/contracts/expenses/expenses';
import type * as Mileage from '#/contracts/mileage/Mileage';
import type { Account } from '#/contracts/records/accounts';
import type { ExpenseCategoryNode, ExpenseRecord } from '#/contracts/records/expenses';
import type { MileageStop } from '#/contracts/records/mileage';
import type { PerDiemRule, TripDay } from '#/contracts/records/perDiem';
import type { ReceiptNoteRecord } from '#/contracts/records/purchaseOrders';
import type { PushChallenge } from '#/contracts/records/pushFactors';
import type { PickedDocument } from '#/screens/documents/queue/PickedDocument';
import type { AggregatedCard } from '#/stores/cards/AggregatedCard';
import type {
  CustomFieldModel,
  CustomFieldValueModel,
} from '#/stores/customFields/customFieldModel';
import type { CreateExpenseMode, SharedFile } from '#/stores/navigation/sharedFiles';

/** A place picked for the stop at `index` of a mileage route. */
export interface MileageLocation extends Omit<MileageStop, 'id'> {
  index: number;
}

export interface RouteLeg {
  origin: string;
  destination: string;
  distance: number;
  distanceUnit: Mileage.DistanceUnit;
}

/** A place picked for a stop of a business trip. Unknown fields are empty strings. */
export interface PerDiemAddress {
  description: string;
  city: string;
  countryA3Code: string;
  timezone: string;
}

interface ExpenseCreation {
  createExpenseMode?: CreateExpenseMode;
}

/** Each level of a picker names its expense, because another one may become current meanwhile. */
interface ExpensePick {
  expenseId?: string;
}

interface CardMoneyRequest {
  card: AggregatedCard;
  amount?: number;
  note?: string;
}

/** The tabs inside the route "App". */
export type TabRoutes = {
  Expenses: { files?: SharedFile[] } | undefined;
  Cards: undefined;
  Inbox: { segmentId?: string; memberId?: string; memberLabel?: string } | undefined;
};

/** Every route of the signed-in app, with the params that its screen reads. */
export type AppRoutes = {
  App: NavigatorScreenParams<TabRoutes> | undefined;
  ConfirmLogin: {
    id: string;
    details: PushChallenge['challengeDetails'];
    hiddenDetails: PushChallenge['hiddenDetails'];
    createdAt: string;
    expirationDate: string;
  };

  AddNewExpense: ExpenseCreation;
  /** The files go to `accountId` if the user has chosen one, or else to the current account. */
  SharedFiles: ExpenseCreation & { files: SharedFile[]; accountId?: string };
  ExpenseDetailsPurchaseOrder: { purchaseOrderId?: string; expenseSupplierId?: string };
  SwitchAccounts: undefined;
  InvalidFileTypes: undefined;
  /** Without `expenseId`, the screen shows the current expense. */
  Expense:
    | {
        expenseId?: string;
        forcePickDocument?: boolean;
        documents?: PickedDocument[];
        purchaseOrderId?: string;
        purchaseOrderIdentifier?: string;
      }
    | undefined;
  ExpenseCategories: ExpensePick | undefined;
  ExpenseTeamPicker: ExpensePick & {
    subTeam: { id: string; label: string } | null;
    pageDepth: number;
  };
  ExpenseSubCategories: ExpensePick & { category: ExpenseCategoryNode; pageDepth: number };
  ExpenseCustomFields: ExpensePick & { customField: CustomFieldModel };
  ExpenseCustomFieldChildren: ExpensePick & {
    customField: CustomFieldModel;
    parentCustomFieldValue: CustomFieldValueModel;
    pageDepth: number;
  };
  NewExpense_Camera: ExpenseCreation & {
    type: ExpensePaymentType;
    /** Documents that were captured earlier but not uploaded, and the account they belong to. */
    documents?: PickedDocument[];
    accountId?: string;
    /** The existing expense that shared files are attached to. */
    expenseId?: string;
  };
  NewExpense_Extraction: { type: ExpensePaymentType; expenseId?: string };
  NewExpense_AddBankAccount: ExpenseCreation | undefined;
  NewExpense_AddMileage:
    | {
        expense?: ExpenseRecord;
        location?: MileageLocation;
        editedDistance?: number;
        locationPermission?: boolean;
        selectedRate?: string;
      }
    | undefined;
  Mileage_PickLocation: { index: number; locationPermission?: boolean };
  Mileage_PickOnMap: { index: number; locationPermission?: boolean };
  Mileage_EditDistance: { data: RouteLeg[]; distanceUnit: Mileage.DistanceUnit };
  Mileage_SelectRate: { rateTypes: string[]; selectedRate?: string };
  PerDiem_ConfigureExpense:
    | {
        index?: number;
        address?: PerDiemAddress;
        appliedDeductions?: TripDay[];
        expense?: ExpenseRecord;
      }
    | undefined;
  PerDiem_PickLocation: { index: number; locationPermission?: boolean; expense?: ExpenseRecord };
  PerDiem_SelectDeductions: {
    tripDays: TripDay[];
    deductionRules: PerDiemRule[];
    expense?: ExpenseRecord;
  };

  ActivateCard: undefined;
  NameCard: undefined;
  FundRequest: CardMoneyRequest;
  AtmRequest: CardMoneyRequest;
  CardTypeSelection: undefined;
  CardRequest: { type: CardType };
  CardIssue: undefined;

  InboxDetails: { navigationId: string };
  AddTriageDetails: { messageId: string; selectedValues?: { account?: Account } };
  SelectMissingDetail: { messageId: string };
  InboxFilter: { segmentId: string; segmentLabel: string };
  /** Despite its name, `messageId` is the message's navigation id. */
  DeclineRequest: { messageId: string };

  Settings: undefined;
  ChangeSecurityCode: undefined;
  ForgotSecurityCode: undefined;
  ReceiptsMailbox: undefined;
  TravelInsurance: undefined;
  Language: undefined;
  OutOfOffice: { substitute?: { id: string; name?: string } } | undefined;
  AddSubstitutes: undefined;
  ReimbursementDetails: undefined;
  BankAccountModal: { accountId: string | null; openNewExpense?: () => void };
  PrivacyPolicy: undefined;
  Referral: undefined;
  TermsOfUse: undefined;

  ApplePaySplashScreen: undefined;
  ApplePaySuccessScreen: undefined;
  BalancePaymentConfirmation: undefined;
  BulkBalancePaymentConfirmation: undefined;
  ExternalPaymentConfirmation: undefined;
  BulkExternalPaymentConfirmation: undefined;
  BalanceWithdrawalConfirmation: undefined;
  ThreeDsChallengeConfirmation: undefined;
  AddPOReceiptNote: undefined;
  ReceiptNoteSummary: { receiptNote: ReceiptNoteRecord; purchaseOrderId: string };
};

/** The routes shown while nobody is signed in. */
export type SignInRoutes = {
  Welcome: undefined;
  Email: undefined;
  Password: undefined;
  ForgotPassword: undefined;
  NewPasswordRequired: undefined;
  ConfirmNewPasswordRequired: undefined;
  CompanyEmailError: { email: string };
  AutoSignUp: { userId: string; code: string };
  MfaSms: { userId: string; phoneNumber: string; challengeId: string };
  AwaitPushChallengeResolution: {
    userId: string;
    challengeId: string;
    createdAt: string;
    expirationDate: string;
  };
  MfaLoginDeclined: undefined;
};

export type Routes = AppRoutes & SignInRoutes;

const confirmations = [
  'ConfirmLogin',
  'BalancePaymentConfirmation',
  'BulkBalancePaymentConfirmation',
  'ExternalPaymentConfirmation',
  'BulkExternalPaymentConfirmation',
  'BalanceWithdrawalConfirmation',
  'ThreeDsChallengeConfirmation',
] as const satisfies (keyof AppRoutes)[];

/** The screens that open on their own to ask for a time-limited decision. */
export type Confirmation = (typeof confirmations)[number];

const sheets = [
  'ActivateCard',
  'NameCard',
  'FundRequest',
  'AtmRequest',
  'CardTypeSelection',
  'CardRequest',
] as const satisfies (keyof AppRoutes)[];

/** The screens that iOS presents as sheets. */
export const isSheet = ({ name }: { name: string }) => (sheets as readonly string[]).includes(name);

export const isConfirmation = ({ name }: { name: string }) =>
  (confirmations as readonly string[]).includes(name);
