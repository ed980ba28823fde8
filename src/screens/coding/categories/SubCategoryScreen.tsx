import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { useState } from 'react';

import type { AppRoutes } from '#/stores/navigation/routes';
import { useStores } from '#/stores/StoreContext';

import { CategoryScreenStore } from './CategoryScreenStore';
import { CategoryList } from './CategoryList';

type Props = NativeStackScreenProps<AppRoutes, 'ExpenseSubCategories'>;

export default function SubCategoryScreen({ route }: Props) {
  const { category, expenseId, pageDepth } = route.params;
  const { expenseStore, navigationStore } = useStores();
  const [store] = useState(
    () => new CategoryScreenStore(expenseStore, navigationStore, expenseId, category, pageDepth),
  );
  return <CategoryList store={store} />;
}
