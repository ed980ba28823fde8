import type {
  ExpenseWorkflowStepType,
  ExpenseWorkflowStepTypeV2,
} from '#/contracts/expenses/expenseWorkflowSteps';
import type {
  AttachmentType,
  ExpensePaymentType,
  ExpenseStatus,
} from '#/contracts/expenses/expenses';
import type { BuiltInExpenseField } from '#/contracts/expenseFields/expenseFields';
import type { FilterSegment } from '#/contracts/filters/filterSegment';
import type { Role } from '#/contracts/accounts/roles';
import type {
  ExpenseApprovalRequestStatus,
  ExpenseWorkflowAction,
  ExpenseWorkflowPolicyType,
} from '#/contracts/requests/expenseApprovals';
import type { ExpenseMileage } from '#/contracts/records/mileage';
import type { ExpensePerDiem } from '#/contracts/records/perDiem';
import type { AuditLogEntry, RequestApprovalRule } from '#/contracts/records/requests';
import type { Wire } from '#/contracts/Wire';

export interface SelectedCustomFieldValue {
  label: string;
  parentId: string | null;
  externalId: string | null;
  owner: string | null;
  /** The chosen value has none; each of its ancestors names the value directly below it. */
  childId: string | null;
}

/** What an expense holds of one custom field: a text, or the chosen value with its ancestors. */
export interface CustomFieldEntry {
  label: string;
  value?: string;
  externalSource?: string | null;
  externalId?: string | null;
  selectedValues?: Record<string, SelectedCustomFieldValue>;
}

export interface ExpenseSupplier {
  id?: string;
  name: string;
  vat?: string;
  country?: string;
}

export interface ExpenseProof {
  hasProof: boolean;
  date?: string;
  servicePeriod?: string;
  attachmentType?: AttachmentType;
  number?: string;
}

export interface ExpenseReconciliation {
  totalAmount?: number;
  currency?: string;
  fxRate?: number;
  isFxOfficial?: boolean;
  customFields2: Record<string, CustomFieldEntry>;
}

export interface ExpenseRecord {
  id: string;
  title: string;
  paymentType: ExpensePaymentType;
  status: ExpenseStatus;
  ownerId: string;
  createdAt: string;
  note?: string;
  categoryId?: string;
  category?: string;
  isPaid?: boolean;
  supplier?: ExpenseSupplier | null;
  document: ExpenseProof;
  reconciliation: ExpenseReconciliation;
  approval: { id: string; status: ExpenseApprovalRequestStatus };
  purchaseOrderId?: string | null;
  subscription?: { id: string; description: string } | null;
  mileage?: ExpenseMileage | null;
  perDiem?: Wire<ExpensePerDiem> | null;
}

/** The fields to change. */
export type ExpenseChanges = Partial<
  Omit<ExpenseRecord, 'id' | 'document' | 'reconciliation' | 'perDiem'>
> & {
  document?: Partial<ExpenseProof>;
  reconciliation?: Partial<Omit<ExpenseReconciliation, 'customFields2'>> & {
    /** Without an entry the field is cleared. */
    customFields2?: Record<string, CustomFieldEntry | undefined>;
  };
  perDiem?: ExpensePerDiem;
};

export interface NewExpense {
  title: string;
  paymentType: ExpensePaymentType;
  status: ExpenseStatus;
  owner: string;
  ownerName: string;
  mileage?: ExpenseMileage;
  perDiem?: ExpensePerDiem;
  purchaseOrderId?: string;
}

export const ExpenseFilterStatus = {
  Waiting: 'waitingForInput',
  Submit: 'submit',
  All: 'all',
} as const;
export type ExpenseFilterStatus = (typeof ExpenseFilterStatus)[keyof typeof ExpenseFilterStatus];

export interface ExpenseQuery {
  /** Counted from 1. */
  page?: number;
  pageSize?: number;
  /** The newest expense of the first page, to which later pages refer. */
  olderThan?: string;
  filter?: { expenses?: ExpenseFilterStatus };
  filterSegment?: FilterSegment;
}

export type ExpenseCountsV1 = Partial<Record<ExpenseWorkflowStepType, number>>;
export type ExpenseCountsV2 = Partial<Record<ExpenseWorkflowStepTypeV2, number>>;
export type ExpenseCounts = ExpenseCountsV1 | ExpenseCountsV2;

export interface ExpenseDocument {
  id: string;
  /** Below the main API on the wire; the expense service makes it absolute. */
  url: string;
  contentType: string;
  documentType?: string;
}

export interface ExpenseCategoryNode {
  id: string;
  text: string;
  children?: ExpenseCategoryNode[];
  deletedAt?: string | null;
}

export interface ExpenseFieldConfig {
  id: BuiltInExpenseField;
  visibility?: Role[];
  isSubmitRequired?: boolean;
}

export interface ExpenseWorkflowPolicy {
  type: ExpenseWorkflowPolicyType;
  userId?: string;
}

export type ExpenseWorkflowConfig = Partial<
  Record<
    ExpensePaymentType,
    Partial<Record<ExpenseWorkflowAction, { policies: ExpenseWorkflowPolicy[] }>>
  >
>;

/** A document of a request; its addresses are below the main API. */
export interface RequestDocument {
  id?: string;
  url: string;
  downloadUrl: string;
  contentType: string;
}

export interface ExpenseRequestSummary {
  id: string;
  title?: string;
  amount?: number;
  currency?: string;
  note?: string;
  paymentType: ExpensePaymentType;
  category?: string;
  team?: string;
  customFields2?: Record<string, CustomFieldEntry>;
  documentDate?: string;
}

export interface ExpenseRequestRecord {
  id: string;
  accountId: string;
  userId: string;
  status: ExpenseApprovalRequestStatus;
  createdAt: string;
  approvers: string[];
  approvalRules: RequestApprovalRule<ExpenseWorkflowPolicyType>[];
  auditLogs?: AuditLogEntry[];
  documents?: RequestDocument[];
  expense: ExpenseRequestSummary;
  mileage?: ExpenseMileage | null;
  perDiem?: Wire<ExpensePerDiem> | null;
  accountName?: string;
}
