import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import type { DistanceUnit } from '#/contracts/mileage/Mileage';
import type { AppliedRates } from '#/contracts/records/mileage';
import { formatAmount } from '#/i18n/amounts';
import { sortThresholds } from '#/stores/mileage/sortThresholds';
import { Text } from '#/ui/components/Text';
import { colors, text } from '#/ui/theme/theme';

import { distanceUnitShort } from './mileageTexts';
import { RateRow, rateRowStyles } from './RateRow';

export interface AppliedRatesTableProps {
  appliedRates?: AppliedRates;
  currency?: string;
  /** The name of the vehicle's rate. */
  selectedRate?: string;
  totalAmount?: number;
  distance?: number;
  distanceUnit?: DistanceUnit;
  /** The distance thresholds of the vehicle's rate table, sorted. */
  sortedThresholds?: string[];
}

/** Breaks a trip's amount down into a row per distance band, and the total. */
export function AppliedRatesTable({
  appliedRates,
  currency,
  selectedRate,
  totalAmount,
  distance,
  distanceUnit,
  sortedThresholds,
}: AppliedRatesTableProps) {
  const { t } = useTranslation();
  if (!appliedRates || totalAmount === undefined || !distance) return null;
  if (!selectedRate || !distanceUnit || !currency) return null;

  const { cell, atEnd } = rateRowStyles;
  return (
    <View style={styles.table}>
      <View style={rateRowStyles.row}>
        <Text style={[cell, styles.heading]}>{t('expenses:mileage.threshold')}</Text>
        <Text style={[cell, styles.heading]}>{t('expenses:mileage.rate')}</Text>
        <Text style={[cell, atEnd, styles.heading]}>{t('expenses:mileage.distance')}</Text>
        <Text style={[cell, atEnd, styles.heading]}>{t('common:amount')}</Text>
      </View>
      {Object.entries(appliedRates.rates)
        .sort(([first], [second]) => sortThresholds(first, second))
        .map(([threshold, { rate, distance: distanceInBand }]) => (
          <RateRow
            key={threshold}
            threshold={threshold}
            rate={rate}
            distance={distanceInBand}
            sortedThresholds={sortedThresholds}
            distanceUnit={distanceUnit}
            currency={currency}
            type={appliedRates.type}
          />
        ))}
      <View style={[rateRowStyles.row, styles.total]}>
        <Text style={[cell, styles.totalLabel]}>{t('expenses:mileage.total')}</Text>
        <Text style={[cell, styles.totalDistance]}>
          {`${distance.toFixed(2)} ${distanceUnitShort(t, distanceUnit)}`}
        </Text>
        <Text style={[cell, atEnd]} fontWeight="700">
          {formatAmount(totalAmount, currency)}
        </Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  table: { paddingHorizontal: 20, paddingBottom: 30 },
  heading: { color: colors.dark_neutral_2 },
  total: { borderTopWidth: 1, borderTopColor: colors.light_neutral_3 },
  totalLabel: { ...text(14, colors.dark_neutral_2), textTransform: 'uppercase' },
  totalDistance: { textAlign: 'center' },
});
