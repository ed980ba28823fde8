import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';

import { ExpenseStatus } from '#/contracts/expenses/expenses';
import type { ExpenseRecord } from '#/contracts/records/expenses';
import { Assets } from '#/ui/assets/Assets';
import { Picture } from '#/ui/components/Picture';

interface Props {
  expense: Pick<ExpenseRecord, 'status' | 'document'>;
}

export function ExpenseStatusIcon({ expense }: Props) {
  const { t } = useTranslation();
  const { source, label } = lookOf(expense);
  return <Picture source={source} label={t(label)} style={styles.icon} />;
}

function lookOf({ status, document }: Props['expense']) {
  const { Archived, HasProof, NoProof } = Assets.Icons;
  if (status === ExpenseStatus.Archived) {
    return { source: Archived, label: 'common:archived' } as const;
  }
  if (document.hasProof) return { source: HasProof, label: 'controls:receiptAttached' } as const;
  if (status === ExpenseStatus.Ready) return { source: HasProof, label: 'common:ready' } as const;
  return { source: NoProof, label: 'controls:receiptMissing' } as const;
}

const styles = StyleSheet.create({ icon: { width: 32, height: 32 } });
