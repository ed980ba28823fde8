import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';

import { FLAT_RATE_KEY } from '#/contracts/mileage/flatRateKey';
import { MileageRateType } from '#/contracts/mileage/Mileage';
import type { ExpenseRecord } from '#/contracts/records/expenses';
import type { ExpenseMileage } from '#/contracts/records/mileage';
import { formatAmount } from '#/i18n/formatting';
import { sortThresholds } from '#/stores/mileage/sortThresholds';
import { LinkButton } from '#/ui/components/LinkButton';
import { Text } from '#/ui/components/Text';
import { text } from '#/ui/theme/theme';

import { AppliedRatesModal } from './AppliedRatesModal';
import { distanceUnitShort } from './mileageTexts';

interface Props {
  expense: Pick<ExpenseRecord, 'reconciliation'>;
  mileage?: ExpenseMileage | null;
}

/** Shows a trip's rate per kilometre or mile, or a link to the table if the rates are tiered. */
export function MileageRateBreakdown({ expense, mileage }: Props) {
  const { t } = useTranslation();
  const [isTableOpen, setIsTableOpen] = useState(false);
  if (!mileage) return null;

  const { appliedRates, distance, distanceUnit, editedDistance, vehicleType } = mileage;
  const thresholds = appliedRates.thresholdDefinitions;
  const { currency, totalAmount } = expense.reconciliation;
  if (appliedRates.type === MileageRateType.Flat) {
    const rate = formatAmount(appliedRates.rates[FLAT_RATE_KEY]?.rate || 0, currency);
    return <Text style={text(14)}>{`${rate}/${distanceUnitShort(t, distanceUnit)}`}</Text>;
  }
  return (
    <>
      <LinkButton
        title={t('expenses:mileage.multipleRates')}
        textStyle={text(14)}
        containerStyle={styles.link}
        onClick={() => setIsTableOpen(true)}
      />
      <AppliedRatesModal
        isVisible={isTableOpen}
        onClose={() => setIsTableOpen(false)}
        appliedRates={appliedRates}
        distance={editedDistance || distance}
        distanceUnit={distanceUnit}
        currency={currency}
        selectedRate={vehicleType}
        totalAmount={totalAmount}
        sortedThresholds={thresholds && [...thresholds].sort(sortThresholds)}
      />
    </>
  );
}

// The negative margin keeps the link's full touch target without making its line taller.
const styles = StyleSheet.create({ link: { marginVertical: -13 } });
