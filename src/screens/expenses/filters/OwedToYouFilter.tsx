import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { FilterItemProps } from '#/screens/expenses/filters/FilterItemProps';
import { FilterRow, type FilterRowProps } from '#/screens/expenses/filters/FilterRow';
import { colors } from '#/ui/theme/theme';

/** The "owed to you" filter, with a divider between it and the payment type filters. */
export function OwedToYouFilter(props: Pick<FilterRowProps, 'isSelected' | 'onPress'>) {
  const { t } = useTranslation();
  return (
    <View style={styles.group}>
      <FilterRow {...FilterItemProps(undefined, t, true)} {...props} />
    </View>
  );
}

const styles = StyleSheet.create({
  group: { borderBottomWidth: 1, borderBottomColor: colors.light_neutral_2 },
});
