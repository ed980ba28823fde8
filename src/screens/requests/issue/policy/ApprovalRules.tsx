import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import type { ApprovalRule } from '#/contracts/records/cards';
import { formatAmount } from '#/i18n/formatting';
import { sortByAmount } from '#/stores/cardsScreen/approvalRules';
import { Text } from '#/ui/components/Text';
import { colors, text } from '#/ui/theme/theme';

import { mapApprovalRuleToLabel } from '../../pickers/mapApprovalRuleToLabel';

interface Props {
  approvalRules: readonly ApprovalRule[];
  currency?: string;
}

/** A table of who approves fund requests up to which amount. */
export function ApprovalRules({ approvalRules, currency }: Props) {
  const { t } = useTranslation();
  return (
    <View style={styles.table}>
      <View style={styles.row}>
        <Text style={styles.head} fontWeight="600">
          {t('cards:fundRequests.upTo')}
        </Text>
        <Text style={styles.head} fontWeight="600">
          {t('cards:fundRequests.approvalBy')}
        </Text>
      </View>
      {[...approvalRules].sort(sortByAmount).map((rule, index) => (
        <View key={index} style={styles.row}>
          <Text style={text(14)} hasFigures>
            {rule.amount == null
              ? t('cards:fundRequests.unlimited')
              : formatAmount(rule.amount, currency)}
          </Text>
          <Text style={styles.approver}>{mapApprovalRuleToLabel(rule, t)}</Text>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  table: {
    gap: 10,
    marginVertical: 8,
    padding: 12,
    borderRadius: 10,
    backgroundColor: colors.light_neutral_1,
  },
  row: { flexDirection: 'row', justifyContent: 'space-between', gap: 16 },
  head: { ...text(11, colors.dark_neutral_2), textTransform: 'uppercase' },
  approver: { ...text(14), flexShrink: 1, textAlign: 'right' },
});
