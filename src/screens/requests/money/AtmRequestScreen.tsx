import type { NativeStackScreenProps } from '@react-navigation/native-stack';

import { CardRequestType } from '#/contracts/cards/cardRequests';
import type { AppRoutes } from '#/stores/navigation/routes';

import { RequestScreen } from './RequestScreen';

export default function AtmRequestScreen({
  route,
}: NativeStackScreenProps<AppRoutes, 'AtmRequest'>) {
  return <RequestScreen type={CardRequestType.Atm} {...route.params} />;
}
