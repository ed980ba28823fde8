import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { useState } from 'react';

import type { AppRoutes } from '#/stores/navigation/routes';
import { useStores } from '#/stores/StoreContext';

import { CustomFieldList } from './CustomFieldList';
import { CustomFieldScreenStore } from './CustomFieldScreenStore';

type Props = NativeStackScreenProps<AppRoutes, 'ExpenseCustomFieldChildren'>;

export default function CustomFieldChildrenScreen({ route }: Props) {
  const { customField, expenseId, parentCustomFieldValue, pageDepth } = route.params;
  const { customFieldStore, expenseStore, navigationStore } = useStores();
  const [store] = useState(
    () =>
      new CustomFieldScreenStore(
        expenseStore,
        customFieldStore,
        navigationStore,
        expenseId,
        customField,
        parentCustomFieldValue,
        pageDepth,
      ),
  );
  return <CustomFieldList store={store} />;
}
