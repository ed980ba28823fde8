import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import type { PerDiemRule, TripDay } from '#/contracts/records/perDiem';
import { getMonthName } from '#/i18n/dates';
import { CheckBox } from '#/ui/components/CheckBox';
import { Text } from '#/ui/components/Text';
import { text } from '#/ui/theme/theme';

import { nameOfRule } from '../meals';
import { deductionTableStyles as styles } from './deductionTableStyles';

interface Props {
  tripDays: TripDay[];
  deductionRules: PerDiemRule[];
  onPress(dayIndex: number, ruleIndex: number): void;
}

export function DeductionsTableBody({ tripDays, deductionRules, onPress }: Props) {
  const { t } = useTranslation();
  return tripDays.map(({ date, selectedRules }, dayIndex) => {
    const day = `${getMonthName(date, undefined, 'MMM')} ${date.getDate()}`;
    return (
      <View key={dayIndex} style={styles.row}>
        <View style={styles.column}>
          <Text style={text(16)} fontWeight="600">
            {day}
          </Text>
        </View>
        {deductionRules.map(({ id, name }, ruleIndex) => (
          <View key={id} style={styles.centeredColumn}>
            <CheckBox
              label={`${nameOfRule(name, t)}, ${day}`}
              isChecked={selectedRules.some((rule) => rule.name === name)}
              onPress={() => onPress(dayIndex, ruleIndex)}
            />
          </View>
        ))}
      </View>
    );
  });
}
