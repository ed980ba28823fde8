import { useState } from 'react';

import { useStores } from '#/stores/StoreContext';

import { CategoryScreenStore } from './CategoryScreenStore';
import { CategoryList } from './CategoryList';

export default function CategoryScreen() {
  const { expenseStore, navigationStore } = useStores();
  const [store] = useState(() => new CategoryScreenStore(expenseStore, navigationStore));
  return <CategoryList store={store} />;
}
