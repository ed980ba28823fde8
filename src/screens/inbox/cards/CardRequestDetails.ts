import { detailsOf } from '#/screens/inbox/request/detailsOf';

import { CardRequestsStore } from './CardRequestsStore';
import { CardRequestView } from './CardRequestView';

export const CardRequestDetails = detailsOf(CardRequestsStore, CardRequestView);
