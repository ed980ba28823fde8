import { Image, StyleSheet } from 'react-native';

import { ExpenseStatus } from '#/contracts/expenses/expenses';
import type { ExpenseRecord } from '#/contracts/records/expenses';
import { Assets } from '#/ui/assets/Assets';

interface Props {
  expense: Pick<ExpenseRecord, 'status' | 'document'>;
}

export function ExpenseStatusIcon({ expense }: Props) {
  return <Image source={pictureOf(expense)} alt="" style={styles.icon} />;
}

function pictureOf({ status, document }: Props['expense']) {
  if (status === ExpenseStatus.Archived) return Assets.Icons.Archived;
  const isComplete = document.hasProof || status === ExpenseStatus.Ready;
  return isComplete ? Assets.Icons.HasProof : Assets.Icons.NoProof;
}

const styles = StyleSheet.create({ icon: { width: 32, height: 32 } });
