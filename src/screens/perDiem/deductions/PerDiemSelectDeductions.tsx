import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import type { PerDiemRule } from '#/contracts/records/perDiem';
import type { AppRoutes } from '#/stores/navigation/routes';
import { useStores } from '#/stores/StoreContext';
import { Button } from '#/ui/components/Button';
import { Text } from '#/ui/components/Text';
import { colors, text } from '#/ui/theme/theme';

import { DeductionsTableBody } from './DeductionsTableBody';
import { DeductionsTableHead } from './DeductionsTableHead';

/** Lets the user mark the meals that someone else paid for. Going back discards the changes. */
export default function PerDiemSelectDeductions({
  route: { params },
}: NativeStackScreenProps<AppRoutes, 'PerDiem_SelectDeductions'>) {
  const { navigationStore } = useStores();
  const { t } = useTranslation();
  const { bottom } = useSafeAreaInsets();
  const { deductionRules, expense } = params;
  const [tripDays, setTripDays] = useState(params.tripDays);

  const onDeductionSelect = (dayIndex: number, ruleIndex: number) => {
    const rule = deductionRules[ruleIndex];
    if (!rule) return;
    setTripDays((days) =>
      days.map((day, index) =>
        index === dayIndex ? { ...day, selectedRules: toggle(day.selectedRules, rule) } : day,
      ),
    );
  };
  const applyDeductions = () =>
    navigationStore.openConfigurePerDiemScreen({ appliedDeductions: tripDays, expense });

  return (
    <View style={styles.screen}>
      <Text style={styles.explanation}>{t('expenses:perDiem.selectMeals')}</Text>
      <ScrollView style={styles.table}>
        <DeductionsTableHead deductionRules={deductionRules} />
        <DeductionsTableBody
          tripDays={tripDays}
          deductionRules={deductionRules}
          onPress={onDeductionSelect}
        />
      </ScrollView>
      <View style={[styles.foot, { paddingBottom: bottom + 15 }]}>
        <Button
          isExpanded
          title={t('expenses:perDiem.applyDeductions')}
          onClick={applyDeductions}
        />
      </View>
    </View>
  );
}

/** Matches rules by name. If the list has several with that name, only the first is removed. */
function toggle(rules: readonly PerDiemRule[], rule: PerDiemRule): PerDiemRule[] {
  const marked = rules.findIndex(({ name }) => name === rule.name);
  return marked < 0 ? [...rules, rule] : rules.filter((_, index) => index !== marked);
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.white },
  explanation: { ...text(14, colors.dark_neutral_3), padding: 15, backgroundColor: colors.info_1 },
  table: { flex: 1 },
  foot: { paddingHorizontal: 15, paddingTop: 10 },
});
