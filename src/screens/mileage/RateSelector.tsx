import { useTranslation } from 'react-i18next';
import { ActivityIndicator, StyleSheet } from 'react-native';

import { Icon } from '#/ui/components/Icon';
import { RowButton } from '#/ui/lists/RowButton';
import { colors } from '#/ui/theme/theme';

interface Props {
  /** The names of the vehicles, or undefined until they have loaded. */
  rateTypes?: string[];
  selectedRate?: string;
  isLoading: boolean;
  onPress(): void;
}

/** The row that shows the trip's vehicle and opens its picker. */
export function RateSelector({ rateTypes, selectedRate, isLoading, onPress }: Props) {
  const { t } = useTranslation();
  const hasChoice = rateTypes?.length !== 1;
  return (
    <RowButton
      title={selectedRate ?? t('expenses:mileage.pickARate')}
      titleLines={1}
      titleStyle={{ color: selectedRate ? colors.dark_neutral_6 : colors.dark_neutral_2 }}
      isDisabled={!hasChoice || isLoading}
      left={<Icon name="commute" color={colors.dark_neutral_2} />}
      right={
        isLoading ? (
          <ActivityIndicator color={colors.activityIndicator} aria-label={t('common:loading')} />
        ) : (
          hasChoice && (
            <Icon name="chevron-forward" type="ionicon" size={20} color={colors.light_neutral_4} />
          )
        )
      }
      onPress={onPress}
      style={styles.row}
    />
  );
}

const styles = StyleSheet.create({
  row: { height: 48, borderBottomWidth: 1, borderBottomColor: colors.light_neutral_2 },
});
