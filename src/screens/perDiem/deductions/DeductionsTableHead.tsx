import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import type { PerDiemRule } from '#/contracts/records/perDiem';
import { Text } from '#/ui/components/Text';

import { nameOfRule } from '../meals';
import { deductionTableStyles as styles } from './deductionTableStyles';

export function DeductionsTableHead({ deductionRules }: { deductionRules: PerDiemRule[] }) {
  const { t } = useTranslation();
  return (
    <View style={styles.row}>
      <View style={styles.column}>
        <Text style={styles.tableTitle}>{t('common:day')}</Text>
      </View>
      {deductionRules.map(({ id, name }) => (
        <View key={id} style={styles.centeredColumn}>
          <Text style={[styles.tableTitle, styles.centered]} numberOfLines={2}>
            {nameOfRule(name, t)}
          </Text>
        </View>
      ))}
    </View>
  );
}
