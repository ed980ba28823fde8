import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import type { ComponentType } from 'react';

import { Tabs } from '#/app/Tabs';
import type { AppRoutes } from '#/stores/navigation/routes';
import { lazy } from '#/ui/lazy';

/**
 * What each route shows. A screen is its module's default export and loads when it is first opened:
 * `lazy(() => import('#/screens/...'))`.
 */
export const screens: {
  [Name in keyof AppRoutes]: ComponentType<NativeStackScreenProps<AppRoutes, Name>>;
} = {
  App: Tabs,
  ConfirmLogin: lazy(() => import('#/screens/auth/confirmLogin/ConfirmLogin')),

  AddNewExpense: lazy(() => import('#/screens/documents/sharedFiles/AddNewExpenseScreen')),
  SharedFiles: lazy(() => import('#/screens/documents/sharedFiles/SharedFilesScreen')),
  ExpenseDetailsPurchaseOrder: lazy(
    () => import('#/screens/coding/purchaseOrders/PurchaseOrdersScreen'),
  ),
  SwitchAccounts: lazy(() => import('#/screens/documents/sharedFiles/SwitchAccountsScreen')),
  InvalidFileTypes: lazy(() => import('#/screens/documents/sharedFiles/InvalidFileTypesScreen')),
  Expense: lazy(() => import('#/screens/expenses/expense/ExpenseScreen')),
  ExpenseCategories: lazy(() => import('#/screens/coding/categories/CategoryScreen')),
  ExpenseTeamPicker: lazy(() => import('#/screens/coding/teams/ExpenseTeamPickerScreen')),
  ExpenseSubCategories: lazy(() => import('#/screens/coding/categories/SubCategoryScreen')),
  ExpenseCustomFields: lazy(() => import('#/screens/coding/customFields/CustomFieldScreen')),
  ExpenseCustomFieldChildren: lazy(
    () => import('#/screens/coding/customFields/CustomFieldChildrenScreen'),
  ),
  NewExpense_Camera: lazy(() => import('#/screens/documents/newExpense/CreateExpenseScreen')),
  NewExpense_Extraction: lazy(
    () => import('#/screens/documents/newExpense/ExpenseExtractionScreen'),
  ),
  NewExpense_AddBankAccount: lazy(
    () => import('#/screens/documents/newExpense/AddBankAccountScreen'),
  ),
  NewExpense_AddMileage: lazy(() => import('#/screens/mileage/AddMileageScreen')),
  Mileage_PickLocation: lazy(() => import('#/screens/mileage/pickLocation/PickLocationScreen')),
  Mileage_PickOnMap: lazy(() => import('#/screens/mileage/pickOnMap/PickOnMapScreen')),
  Mileage_EditDistance: lazy(() => import('#/screens/mileage/editDistance/EditDistanceScreen')),
  Mileage_SelectRate: lazy(() => import('#/screens/mileage/selectRate/SelectRateScreen')),
  PerDiem_ConfigureExpense: lazy(
    () => import('#/screens/perDiem/configure/ConfigurePerDiemScreen'),
  ),
  PerDiem_PickLocation: lazy(() => import('#/screens/perDiem/pickLocation/PerDiemPickLocation')),
  PerDiem_SelectDeductions: lazy(
    () => import('#/screens/perDiem/deductions/PerDiemSelectDeductions'),
  ),

  ActivateCard: lazy(() => import('#/screens/cards/activation/ActivateCardScreen')),
  NameCard: lazy(() => import('#/screens/cards/naming/NameCardModal')),
  FundRequest: lazy(() => import('#/screens/requests/money/FundRequestScreen')),
  AtmRequest: lazy(() => import('#/screens/requests/money/AtmRequestScreen')),
  CardTypeSelection: lazy(() => import('#/screens/requests/newCard/CardTypeSelectionScreen')),
  CardRequest: lazy(() => import('#/screens/requests/newCard/CardRequestScreen')),
  CardIssue: lazy(() => import('#/screens/requests/issue/CardIssueScreen')),

  InboxDetails: lazy(() => import('#/screens/inbox/request/InboxDetailsScreen')),
  AddTriageDetails: lazy(() => import('#/screens/inbox/emails/AddMissingDetails')),
  SelectMissingDetail: lazy(() => import('#/screens/inbox/emails/SelectMissingDetail')),
  InboxFilter: lazy(() => import('#/screens/inbox/filter/InboxFilterScreen')),
  DeclineRequest: lazy(() => import('#/screens/inbox/decline/DeclineRequestScreen')),

  Settings: lazy(() => import('#/screens/settings/menu/SettingsScreen')),
  ChangeSecurityCode: lazy(() => import('#/screens/auth/securityCode/ChangeSecurityCodeScreen')),
  ForgotSecurityCode: lazy(() => import('#/screens/auth/securityCode/ForgotSecurityCodeScreen')),
  ReceiptsMailbox: lazy(() => import('#/screens/settings/mailbox/ReceiptsMailboxScreen')),
  TravelInsurance: lazy(() => import('#/screens/settings/pages/TravelInsuranceScreen')),
  Language: lazy(() => import('#/screens/settings/language/LanguageScreen')),
  OutOfOffice: lazy(() => import('#/screens/settings/outOfOffice/OutOfOfficeScreen')),
  AddSubstitutes: lazy(() => import('#/screens/settings/outOfOffice/AddSubstitutesScreen')),
  ReimbursementDetails: lazy(
    () => import('#/screens/settings/bankDetails/ReimbursementDetailsScreen'),
  ),
  BankAccountModal: lazy(() => import('#/screens/settings/bankDetails/BankAccountModal')),
  PrivacyPolicy: lazy(() => import('#/screens/settings/pages/PrivacyPolicyScreen')),
  Referral: lazy(() => import('#/screens/settings/pages/ReferralScreen')),
  TermsOfUse: lazy(() => import('#/screens/settings/pages/TermsOfUseScreen')),

  ApplePaySplashScreen: lazy(() => import('#/screens/cards/applePay/ApplePaySplashScreen')),
  ApplePaySuccessScreen: lazy(() => import('#/screens/cards/applePay/ApplePaySuccessScreen')),
  BalancePaymentConfirmation: lazy(
    () => import('#/screens/confirmations/ConfirmingBalancePayment'),
  ),
  BulkBalancePaymentConfirmation: lazy(
    () => import('#/screens/confirmations/ConfirmingBulkBalancePayment'),
  ),
  ExternalPaymentConfirmation: lazy(
    () => import('#/screens/confirmations/ConfirmingExternalPayment'),
  ),
  BulkExternalPaymentConfirmation: lazy(
    () => import('#/screens/confirmations/ConfirmingBulkExternalPayment'),
  ),
  BalanceWithdrawalConfirmation: lazy(
    () => import('#/screens/confirmations/BalanceWithdrawalConfirmationScreen'),
  ),
  ThreeDsChallengeConfirmation: lazy(
    () => import('#/screens/confirmations/ConfirmingThreeDsChallenge'),
  ),
  AddPOReceiptNote: lazy(
    () => import('#/screens/documents/receiptNotes/AddPurchaseOrderReceiptNoteScreen'),
  ),
  ReceiptNoteSummary: lazy(
    () => import('#/screens/documents/receiptNotes/ReceiptNoteSummaryScreen'),
  ),
};
