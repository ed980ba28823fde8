import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import type { TFunction } from 'i18next';

import type { MessageKey } from '#/i18n/languages';
import type { NavigationStore } from '#/stores/navigation/NavigationStore';
import { returnTo } from '#/stores/navigation/returnTo';
import type { AppRoutes } from '#/stores/navigation/routes';
import { CloseButton } from '#/ui/components/CloseButton';

/** The part of a screen's `navigation` prop that the header buttons use. */
interface Navigation {
  canGoBack(): boolean;
  goBack(): void;
  dispatch(action: ReturnType<typeof returnTo>): void;
}

type RouteOptions =
  | NativeStackNavigationOptions
  | ((screen: { navigation: Navigation }) => NativeStackNavigationOptions);

const noHeader = { headerShown: false };
/** For screens that set their own title after mounting. */
const ownTitle = { title: '' };
const noBackButton = { headerBackVisible: false };

const closeButton = (close: () => void) => ({ headerRight: () => <CloseButton onPress={close} /> });

/** Each route's own options (mainly its header), on top of the navigator's defaults. */
export function routeOptions(
  t: TFunction,
  navigationStore: NavigationStore,
): Record<keyof AppRoutes, RouteOptions> {
  const titled =
    (title: MessageKey): RouteOptions =>
    () => ({ title: t(title) });
  const cardModal =
    (title: MessageKey, options?: NativeStackNavigationOptions): RouteOptions =>
    ({ navigation }) => ({
      title: t(title),
      ...closeButton(() => navigation.goBack()),
      ...options,
    });

  return {
    App: noHeader,
    ConfirmLogin: ({ navigation }) => ({
      title: t('auth:mfa.authenticate'),
      ...noBackButton,
      ...closeButton(() => {
        if (navigation.canGoBack()) navigation.goBack();
        else navigation.dispatch(returnTo('Expenses', {}));
      }),
    }),

    AddNewExpense: titled('expenses:addNewExpense'),
    SharedFiles: ({ navigation }) => ({
      ...ownTitle,
      ...noBackButton,
      ...closeButton(() => navigation.goBack()),
      headerShadowVisible: false,
    }),
    ExpenseDetailsPurchaseOrder: titled('purchaseOrders:purchaseOrderSingular'),
    SwitchAccounts: titled('common:selectAccount'),
    InvalidFileTypes: noHeader,
    Expense: noHeader,
    ExpenseCategories: titled('common:category'),
    ExpenseTeamPicker: titled('common:team'),
    ExpenseSubCategories: ownTitle,
    ExpenseCustomFields: ownTitle,
    ExpenseCustomFieldChildren: ownTitle,
    NewExpense_Camera: noHeader,
    NewExpense_Extraction: noHeader,
    NewExpense_AddBankAccount: noHeader,
    NewExpense_AddMileage: noHeader,
    Mileage_PickLocation: noHeader,
    Mileage_PickOnMap: noHeader,
    Mileage_EditDistance: noHeader,
    Mileage_SelectRate: ownTitle,
    PerDiem_ConfigureExpense: {
      title: t('expenses:perDiem.perDiemExpense'),
      ...closeButton(() => navigationStore.openExpenses()),
    },
    PerDiem_PickLocation: noHeader,
    PerDiem_SelectDeductions: titled('expenses:perDiem.deductions'),

    ActivateCard: cardModal('common:activateCard'),
    NameCard: cardModal('cards:actions.nameCard'),
    FundRequest: cardModal('cards:fundRequests.requestFunds', { headerShadowVisible: false }),
    AtmRequest: cardModal('cards:atmRequests.pageTitle', { headerShadowVisible: false }),
    CardTypeSelection: noHeader,
    CardRequest: noHeader,
    CardIssue: titled('cards:issue.issueCard'),

    InboxDetails: {
      ...noHeader,
      animation: 'slide_from_right',
      animationDuration: 240,
      animationTypeForReplace: 'push',
    },
    AddTriageDetails: noHeader,
    SelectMissingDetail: noHeader,
    InboxFilter: noHeader,
    DeclineRequest: titled('requests:decline.declineRequest'),

    Settings: ownTitle,
    ChangeSecurityCode: titled('auth:securityCode.change'),
    ForgotSecurityCode: titled('auth:securityCode.change'),
    ReceiptsMailbox: titled('settings:receiptsMailbox.title'),
    TravelInsurance: titled('settings:travelInsurance.title'),
    Language: titled('settings:language.title'),
    OutOfOffice: titled('settings:outOfOffice.title'),
    AddSubstitutes: titled('settings:outOfOffice.pickEmployee'),
    ReimbursementDetails: titled('settings:bankDetails.reimbursementDetails'),
    BankAccountModal: titled('settings:bankDetails.bankAccount'),
    PrivacyPolicy: titled('settings:privacyPolicy'),
    Referral: titled('settings:referAFriend'),
    TermsOfUse: titled('settings:termsOfUse'),

    ApplePaySplashScreen: noHeader,
    ApplePaySuccessScreen: noHeader,
    BalancePaymentConfirmation: noHeader,
    BulkBalancePaymentConfirmation: noHeader,
    ExternalPaymentConfirmation: noHeader,
    BulkExternalPaymentConfirmation: noHeader,
    BalanceWithdrawalConfirmation: noHeader,
    ThreeDsChallengeConfirmation: noHeader,
    AddPOReceiptNote: noHeader,
    ReceiptNoteSummary: noHeader,
  };
}
