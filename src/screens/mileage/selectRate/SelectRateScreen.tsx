import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { FlatList, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import type { AppRoutes } from '#/stores/navigation/routes';
import { useStores } from '#/stores/StoreContext';
import { RowButton } from '#/ui/lists/RowButton';
import { colors } from '#/ui/theme/theme';

/** Lists the vehicles that the account has mileage rates for. */
export default function SelectRateScreen({
  route,
}: NativeStackScreenProps<AppRoutes, 'Mileage_SelectRate'>) {
  const { navigationStore } = useStores();
  const { bottom } = useSafeAreaInsets();
  const { rateTypes } = route.params;
  return (
    <FlatList
      style={styles.list}
      data={rateTypes}
      keyExtractor={(name) => name}
      renderItem={({ item }) => (
        <RowButton
          title={item}
          titleLines={1}
          onPress={() => navigationStore.openAddMileageScreen({ selectedRate: item })}
          style={styles.row}
        />
      )}
      ListFooterComponent={<View style={{ height: bottom }} />}
    />
  );
}

const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: colors.white },
  row: { height: 48, borderBottomWidth: 1, borderBottomColor: colors.light_neutral_2 },
});
