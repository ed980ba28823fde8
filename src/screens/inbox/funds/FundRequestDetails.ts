import { detailsOf } from '#/screens/inbox/request/detailsOf';

import { FundRequestsStore } from './FundRequestsStore';
import { FundRequestView } from './FundRequestView';

export const FundRequestDetails = detailsOf(FundRequestsStore, FundRequestView);
