import type { NativeStackScreenProps } from '@react-navigation/native-stack';

import type { AppRoutes } from '#/stores/navigation/routes';
import { useStores } from '#/stores/StoreContext';

import { CardIssue } from './CardIssue';

export default function CardIssueScreen({ route }: NativeStackScreenProps<AppRoutes, 'CardIssue'>) {
  const { navigationStore } = useStores();
  return <CardIssue onIssued={() => navigationStore.closeScreen(route.key)} />;
}
