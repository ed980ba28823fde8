import { BuiltInExpenseField } from '#/contracts/expenseFields/expenseFields';
import { ExpensePaymentType } from '#/contracts/expenses/expenses';
import type {
  ExpenseFieldConfig,
  ExpenseRecord,
  ExpenseWorkflowConfig,
} from '#/contracts/records/expenses';
import { ExpenseApprovalRequestStatus } from '#/contracts/requests/expenseApprovals';
import type { CustomFieldModel } from '#/stores/customFields/customFieldModel';
import { TEAMS_CUSTOM_FIELD_ID, type TeamRecord } from '#/stores/teams/TeamStore';

export type ExpenseFieldsMap = ReadonlyMap<BuiltInExpenseField, ExpenseFieldConfig>;

/** Whether the owner still has to fill in a field, choose a team or request approval. */
export function isExpenseAwaiting(
  expense: ExpenseRecord,
  expenseFields: ExpenseFieldsMap,
  expenseWorkflows: ExpenseWorkflowConfig,
  requiredMobileCustomFields: Pick<CustomFieldModel, 'id'>[],
  teams: TeamRecord[],
): boolean {
  return (
    areBuiltInExpenseFieldsRequired(expense, expenseFields) ||
    areCustomFieldsRequired(expense, requiredMobileCustomFields) ||
    isTeamRequired(expense, teams) ||
    isApprovalRequired(expense, expenseWorkflows)
  );
}

/** The receipts of a business trip are no part of its per diem. */
export function isReceiptMissing(
  { document, paymentType }: ExpenseRecord,
  fields?: ExpenseFieldsMap,
) {
  return (
    paymentType !== ExpensePaymentType.PerDiem &&
    isFieldRequired(document.hasProof, fields?.get(BuiltInExpenseField.DocumentHasProof))
  );
}

/** Whether the owner can still edit and submit the expense, also after its request was cancelled. */
export const isWithOwner = ({ approval }: ExpenseRecord) =>
  approval.status === ExpenseApprovalRequestStatus.Draft ||
  approval.status === ExpenseApprovalRequestStatus.Cancelled;

function areBuiltInExpenseFieldsRequired(expense: ExpenseRecord, fields: ExpenseFieldsMap) {
  const { note, category, document } = expense;
  return (
    isFieldRequired(note?.trim(), fields.get(BuiltInExpenseField.Note)) ||
    isFieldRequired(category, fields.get(BuiltInExpenseField.Category)) ||
    isReceiptMissing(expense, fields) ||
    isFieldRequired(document.attachmentType, fields.get(BuiltInExpenseField.DocumentType)) ||
    isFieldRequired(document.date, fields.get(BuiltInExpenseField.DocumentDate))
  );
}

function isFieldRequired(value: string | boolean | undefined, config?: ExpenseFieldConfig) {
  return Boolean(config?.isSubmitRequired && !value);
}

function areCustomFieldsRequired(
  { reconciliation }: ExpenseRecord,
  requiredFields: Pick<CustomFieldModel, 'id'>[],
) {
  return requiredFields.some(({ id }) => !reconciliation.customFields2[id]);
}

/** The owner has to choose a team only if they belong to more than one. */
function isTeamRequired({ ownerId, reconciliation }: ExpenseRecord, teams: TeamRecord[]) {
  if (reconciliation.customFields2[TEAMS_CUSTOM_FIELD_ID]) return false;
  const ofOwner = teams.filter(({ employees }) =>
    employees.some(({ userId }) => userId === ownerId),
  );
  return ofOwner.length > 1;
}

function isApprovalRequired(expense: ExpenseRecord, workflows: ExpenseWorkflowConfig) {
  const { policies = [] } = workflows[expense.paymentType]?.approve ?? {};
  return isWithOwner(expense) && policies.length > 0;
}
