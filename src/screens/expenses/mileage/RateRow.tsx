import type { TFunction } from 'i18next';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { MileageRateType, UpToNoLimitValue, type DistanceUnit } from '#/contracts/mileage/Mileage';
import { formatAmount } from '#/i18n/amounts';
import { Text } from '#/ui/components/Text';
import { text } from '#/ui/theme/theme';

import { distanceUnitShort } from './mileageTexts';

interface Props {
  threshold: string;
  rate?: number;
  /** The part of the trip that falls into this band. */
  distance?: number;
  sortedThresholds?: string[];
  distanceUnit: DistanceUnit;
  currency: string;
  type: MileageRateType;
}

export function RateRow(props: Props) {
  const { t } = useTranslation();
  const { rate, distance, distanceUnit, currency } = props;
  if (rate === undefined || !distance) return null;
  const unit = distanceUnitShort(t, distanceUnit);
  const { row, cell, atEnd } = rateRowStyles;
  return (
    <View style={row}>
      <Text style={cell}>{bandOf(props, unit, t)}</Text>
      <Text style={cell}>{`${formatAmount(rate, currency)}/${unit}`}</Text>
      <Text style={[cell, atEnd]}>{`${distance.toFixed(2)}${unit}`}</Text>
      <Text style={[cell, atEnd]}>{formatAmount(rate * distance, currency)}</Text>
    </View>
  );
}

function bandOf({ threshold, sortedThresholds, type }: Props, unit: string, t: TFunction) {
  const anyDistance = t('expenses:mileage.anyDistance');
  if (type === MileageRateType.Flat || !sortedThresholds) return anyDistance;
  if (threshold !== UpToNoLimitValue) return `≤ ${threshold}${unit}`;
  const previous = sortedThresholds[sortedThresholds.indexOf(threshold) - 1];
  return previous ? `> ${previous}${unit}` : anyDistance;
}

export const rateRowStyles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 6, paddingVertical: 10 },
  cell: { ...text(14), flex: 1 },
  atEnd: { textAlign: 'right' },
});
