import type { NativeStackScreenProps } from '@react-navigation/native-stack';

import { CardRequestType } from '#/contracts/cards/cardRequests';
import type { AppRoutes } from '#/stores/navigation/routes';

import { RequestScreen } from './RequestScreen';

export default function FundRequestScreen({
  route,
}: NativeStackScreenProps<AppRoutes, 'FundRequest'>) {
  return <RequestScreen type={CardRequestType.Funds} {...route.params} />;
}
