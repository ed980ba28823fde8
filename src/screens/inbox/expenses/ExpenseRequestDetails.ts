import { detailsOf } from '#/screens/inbox/request/detailsOf';

import { ExpenseRequestsStore } from './ExpenseRequestsStore';
import { ExpenseRequestView } from './ExpenseRequestView';

export const ExpenseRequestDetails = detailsOf(ExpenseRequestsStore, ExpenseRequestView);
