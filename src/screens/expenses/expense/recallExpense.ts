import type { TFunction } from 'i18next';

import { Action } from '#/contracts/auditLogs/expenseRequestActions';
import type { ExpenseRecord } from '#/contracts/records/expenses';
import type { AuditLogEntry } from '#/contracts/records/requests';
import { ExpenseApprovalRequestStatus } from '#/contracts/requests/expenseApprovals';
import { showAlert } from '#/platform/alert';

interface Recall {
  expense: Pick<ExpenseRecord, 'approval'>;
  /** Fetches the audit log, newest entry first. */
  getLogs: () => Promise<AuditLogEntry[]>;
  recall: () => Promise<void>;
  /** Returns false if the user has left the screen while the log was loading. */
  isWanted: () => boolean;
  t: TFunction;
}

/** Recalls a submitted expense, with a warning first if that would undo approvals. */
export async function recallExpense(request: Recall): Promise<void> {
  const { expense, getLogs, recall, isWanted, t } = request;
  const { status } = expense.approval;
  let warning: string | undefined;
  if (status === ExpenseApprovalRequestStatus.Approved) {
    warning = t('expenses:recall.alreadyApprovedFullyTitle');
  } else if (status !== ExpenseApprovalRequestStatus.Pending) {
    return;
  } else if (hasApprovals(await getLogs())) {
    warning = t('expenses:recall.alreadyApprovedPartialTitle');
  }
  if (!isWanted()) return;
  if (!warning || (await isRecallConfirmed(t, warning))) await recall();
}

/** Only approvals since the latest submission count. */
function hasApprovals(logs: AuditLogEntry[]) {
  const submission = logs.findIndex(({ action }) => action === Action.Create);
  return logs.slice(0, Math.max(submission, 0)).some(({ action }) => action === Action.Approve);
}

async function isRecallConfirmed(t: TFunction, title: string) {
  const edit = { text: t('expenses:recall.editExpenseAction'), isPreferred: true };
  const close = { text: t('common:close'), style: 'cancel' as const };
  const message = t('expenses:recall.alreadyApprovedBody');
  return (await showAlert(title, message, [edit, close])).text === edit.text;
}
