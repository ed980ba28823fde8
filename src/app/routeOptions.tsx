import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import type { TFunction } from 'i18next';

import { AccountFeatures } from '#/access/AccountFeatures';
import type { RootStore } from '#/app/RootStore';
import type { MessageKey } from '#/i18n/languages';
import type { CustomFieldModel } from '#/stores/customFields/customFieldModel';
import { returnTo } from '#/stores/navigation/returnTo';
import type { AppRoutes } from '#/stores/navigation/routes';
import { CloseButton } from '#/ui/components/CloseButton';

/** The part of a screen's `navigation` prop that the header buttons use. */
interface Navigation {
  canGoBack(): boolean;
  goBack(): void;
  dispatch(action: ReturnType<typeof returnTo>): void;
}

type RouteOptions<Name extends keyof AppRoutes> =
  | NativeStackNavigationOptions
  | ((screen: {
      navigation: Navigation;
      route: { params: AppRoutes[Name] };
    }) => NativeStackNavigationOptions);

const noHeader = { headerShown: false };
const noBackButton = { headerBackVisible: false };

const closeButton = (close: () => void) => ({ headerRight: () => <CloseButton onPress={close} /> });

const nameOf = ({ label, labelSingular }: CustomFieldModel) => labelSingular || label;

/**
 * Each route's own options, on top of the navigator's defaults. The titles are here, because a screen's
 * own code may arrive after its header has been drawn.
 */
export function routeOptions(
  t: TFunction,
  {
    accountStore,
    navigationStore,
    userStore,
  }: Pick<RootStore, 'accountStore' | 'navigationStore' | 'userStore'>,
): { [Name in keyof AppRoutes]: RouteOptions<Name> } {
  const hasPurchaseOrders = accountStore.accountFeatures[AccountFeatures.purchaseOrders];
  const titled = (title: MessageKey) => () => ({ title: t(title) });
  const cardModal =
    (title: MessageKey, options?: NativeStackNavigationOptions) =>
    ({ navigation }: { navigation: Navigation }) => ({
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
      title: t(
        hasPurchaseOrders
          ? 'purchaseOrders:attachToExpenseOrPurchaseOrder'
          : 'expenses:attachToExpense',
      ),
      ...noBackButton,
      ...closeButton(() => navigation.goBack()),
      headerShadowVisible: false,
    }),
    ExpenseDetailsPurchaseOrder: titled('purchaseOrders:purchaseOrderSingular'),
    SwitchAccounts: titled('common:selectAccount'),
    InvalidFileTypes: noHeader,
    Expense: noHeader,
    ExpenseCategories: titled('common:category'),
    ExpenseTeamPicker: ({ route: { params } }) => ({
      title: [t('common:team'), params.subTeam?.label].filter(Boolean).join(' - '),
    }),
    ExpenseSubCategories: ({ route: { params } }) => ({
      title: `${t('common:category')} - ${params.category.text}`,
    }),
    ExpenseCustomFields: ({ route: { params } }) => ({ title: nameOf(params.customField) }),
    ExpenseCustomFieldChildren: ({ route: { params } }) => ({
      title: `${nameOf(params.customField)} - ${params.parentCustomFieldValue.label}`,
    }),
    NewExpense_Camera: noHeader,
    NewExpense_Extraction: noHeader,
    NewExpense_AddBankAccount: noHeader,
    NewExpense_AddMileage: noHeader,
    Mileage_PickLocation: noHeader,
    Mileage_PickOnMap: noHeader,
    Mileage_EditDistance: noHeader,
    Mileage_SelectRate: ({ route: { params } }) => ({ title: params.selectedRate ?? '' }),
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

    Settings: { title: userStore.user?.name ?? '' },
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
