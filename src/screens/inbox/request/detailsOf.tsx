import type { TFunction } from 'i18next';
import { useMemo, type ComponentType } from 'react';
import { useTranslation } from 'react-i18next';

import type { RootStore } from '#/app/RootStore';
import { useStores } from '#/stores/StoreContext';

/** Wraps a request view in a component that creates a new store for each request. */
export function detailsOf<ScreenStore>(
  Store: new (navigationId: string, stores: RootStore, t: TFunction) => ScreenStore,
  View: ComponentType<{ screenStore: ScreenStore }>,
) {
  return function RequestDetails({ userMessageId }: { userMessageId: string }) {
    const stores = useStores();
    const { t } = useTranslation();
    const screenStore = useMemo(
      () => new Store(userMessageId, stores, t),
      [userMessageId, stores, t],
    );
    return <View screenStore={screenStore} />;
  };
}
