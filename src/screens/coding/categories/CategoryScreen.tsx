import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { useState } from 'react';

import type { AppRoutes } from '#/stores/navigation/routes';
import { useStores } from '#/stores/StoreContext';

import { CategoryScreenStore } from './CategoryScreenStore';
import { CategoryList } from './CategoryList';

type Props = NativeStackScreenProps<AppRoutes, 'ExpenseCategories'>;

export default function CategoryScreen({ route }: Props) {
  const { expenseStore, navigationStore } = useStores();
  const [store] = useState(
    () => new CategoryScreenStore(expenseStore, navigationStore, route.params?.expenseId),
  );
  return <CategoryList store={store} />;
}
