import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import type { TFunction } from 'i18next';

import type { NavigationStore } from '#/stores/navigation/NavigationStore';
import { returnTo } from '#/stores/navigation/returnTo';
import type { AppRoutes } from '#/stores/navigation/routes';
import { CloseButton } from '#/ui/components/CloseButton';

/** What of a screen's `navigation` the header's buttons use. */
interface Navigation {
  canGoBack(): boolean;
  goBack(): void;
  dispatch(action: ReturnType<typeof returnTo>): void;
}

type RouteOptions =
  | NativeStackNavigationOptions
  | ((screen: { navigation: Navigation }) => NativeStackNavigationOptions);

const noHeader = { headerShown: false };
/** The screen names itself once it's open. */
const ownTitle = { title: '' };
const noBackButton = { headerBackVisible: false, headerLeft: () => null };

const closeButton = (close: () => void) => ({ headerRight: () => <CloseButton onPress={close} /> });

/** How each route is presented: its header, and where it isn't an ordinary card. */
export function routeOptions(
  t: TFunction,
  navigationStore: NavigationStore,
): Record<keyof AppRoutes, RouteOptions> {
  const cardModal =
    (title: string, options?: NativeStackNavigationOptions): RouteOptions =>
    ({ navigation }) => ({
      title,
      presentation: 'modal',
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

    AddNewExpense: { title: t('expenses:addNewExpense') },
    SharedFiles: { ...ownTitle, ...noBackButton },
    ExpenseDetailsPurchaseOrder: { title: t('purchaseOrders:purchaseOrderSingular') },
    SwitchAccounts: { title: t('common:selectAccount') },
    InvalidFileTypes: noHeader,
    Expense: noHeader,
    ExpenseCategories: { title: t('common:category') },
    ExpenseTeamPicker: { title: t('common:team') },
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
    PerDiem_SelectDeductions: { title: t('expenses:perDiem.deductions') },

    ActivateCard: cardModal(t('common:activateCard')),
    NameCard: cardModal(t('cards:actions.nameCard')),
    FundRequest: cardModal(t('cards:fundRequests.requestFunds'), { headerShadowVisible: false }),
    AtmRequest: cardModal(t('cards:atmRequests.pageTitle'), { headerShadowVisible: false }),
    CardTypeSelection: { ...noHeader, presentation: 'modal' },
    CardRequest: { ...noHeader, presentation: 'modal' },
    CardIssue: { title: t('cards:issue.issueCard') },

    InboxDetails: {
      ...noHeader,
      animation: 'slide_from_right',
      animationDuration: 240,
      animationTypeForReplace: 'push',
    },
    AddTriageDetails: noHeader,
    SelectMissingDetail: noHeader,
    InboxFilter: noHeader,
    DeclineRequest: { title: t('requests:decline.declineRequest') },

    Settings: ownTitle,
    ChangeSecurityCode: { title: t('auth:securityCode.change') },
    ForgotSecurityCode: { title: t('auth:securityCode.change') },
    ReceiptsMailbox: { title: t('settings:receiptsMailbox.title') },
    TravelInsurance: { title: t('settings:travelInsurance.title') },
    Language: { title: t('settings:language.title') },
    OutOfOffice: { title: t('settings:outOfOffice.title') },
    AddSubstitutes: { title: t('settings:outOfOffice.pickEmployee') },
    ReimbursementDetails: { title: t('settings:bankDetails.reimbursementDetails') },
    BankAccountModal: ownTitle,
    PrivacyPolicy: { title: t('settings:privacyPolicy') },
    Referral: { title: t('settings:referAFriend') },
    TermsOfUse: { title: t('settings:termsOfUse') },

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
