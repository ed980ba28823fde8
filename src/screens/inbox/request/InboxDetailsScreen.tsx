import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { useEffect, type ComponentType } from 'react';

import { CardRequestDetails } from '#/screens/inbox/cards/CardRequestDetails';
import { TriageEmailDetails } from '#/screens/inbox/emails/TriageEmailDetails';
import { ExpenseRequestDetails } from '#/screens/inbox/expenses/ExpenseRequestDetails';
import { FundRequestDetails } from '#/screens/inbox/funds/FundRequestDetails';
import { PurchaseOrderRequestDetails } from '#/screens/inbox/purchaseOrders/PurchaseOrderRequestDetails';
import { MessageNavigationPrefixes as Prefixes } from '#/stores/navigation/navigationIds';
import type { AppRoutes } from '#/stores/navigation/routes';

const details: Record<string, ComponentType<{ userMessageId: string }>> = {
  [Prefixes.FUND_REQUEST]: FundRequestDetails,
  [Prefixes.EXPENSE_REQUEST]: ExpenseRequestDetails,
  [Prefixes.TRIAGE_EMAIL]: TriageEmailDetails,
  [Prefixes.CARD_REQUEST]: CardRequestDetails,
  [Prefixes.PURCHASE_ORDER_REQUEST]: PurchaseOrderRequestDetails,
};

/** Shows an inbox message in full. The prefix of its navigation ID selects the component. */
export default function Screen({
  navigation,
  route,
}: NativeStackScreenProps<AppRoutes, 'InboxDetails'>) {
  const navigationId = route.params?.navigationId;
  useEffect(() => {
    if (!navigationId) navigation.goBack();
  }, [navigation, navigationId]);

  if (!navigationId) return null;
  const prefix = Object.keys(details).find((it) => navigationId.startsWith(it));
  const Details = prefix && details[prefix];
  return Details ? <Details key={navigationId} userMessageId={navigationId} /> : null;
}
