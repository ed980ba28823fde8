import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import type { ExpenseRecord } from '#/contracts/records/expenses';
import { ExpenseApprovalRequestStatus } from '#/contracts/requests/expenseApprovals';
import { Text } from '#/ui/components/Text';
import { colors, text } from '#/ui/theme/theme';

interface Props {
  expense: Pick<ExpenseRecord, 'approval' | 'note' | 'category'>;
  showApprovalStatus: boolean;
  isNoteVisible: boolean;
  isCategoryVisible: boolean;
  isNoteRequired: boolean;
  isCategoryRequired: boolean;
}

/** A read-only summary of an expense: its approval status, note and category. */
export function ExpenseDetailsReadOnly({
  expense,
  showApprovalStatus,
  isNoteVisible,
  isCategoryVisible,
  isNoteRequired,
  isCategoryRequired,
}: Props) {
  const { t } = useTranslation();
  const { status } = expense.approval;
  return (
    <View style={styles.block}>
      {showApprovalStatus && (
        <Text style={styles.status} fontWeight="600">
          {isDecidable(status) ? t(`requests:status.${status}`) : ''}
        </Text>
      )}
      {isNoteVisible && (
        <Text style={[styles.detail, isNoteRequired && styles.missing]} numberOfLines={1}>
          {isNoteRequired ? t('expenses:addNote') : expense.note}
        </Text>
      )}
      {isCategoryVisible && (
        <Text style={[styles.detail, isCategoryRequired && styles.missing]} numberOfLines={1}>
          {isCategoryRequired ? t('common:select') : expense.category}
        </Text>
      )}
    </View>
  );
}

const { Approved, Pending, Rejected } = ExpenseApprovalRequestStatus;
type DecidableStatus = typeof Approved | typeof Pending | typeof Rejected;

const isDecidable = (status: ExpenseApprovalRequestStatus): status is DecidableStatus =>
  status === Approved || status === Pending || status === Rejected;

const styles = StyleSheet.create({
  // The bottom padding is small, because the button below has its own spacing.
  block: { paddingLeft: 46, paddingRight: 43, paddingTop: 20, paddingBottom: 5 },
  status: { ...text(16), textTransform: 'capitalize' },
  detail: { ...text(16, colors.dark_neutral_3), fontStyle: 'italic' },
  missing: { color: colors.danger_4 },
});
