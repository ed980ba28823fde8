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
  readonly label: string;
  readonly parentId: string | null;
  readonly externalId: string | null;
  readonly owner: string | null;
  /** The id of the next value down the selected path, or null for the selected value itself. */
  readonly childId: string | null;
}

/** An expense's value for one custom field: free text, or a selected value with its ancestors. */
export interface CustomFieldEntry {
  readonly label: string;
  readonly value?: string;
  readonly externalSource?: string | null;
  readonly externalId?: string | null;
  readonly selectedValues?: Readonly<Record<string, SelectedCustomFieldValue>>;
}

export interface ExpenseSupplier {
  readonly id?: string;
  readonly name: string;
  readonly vat?: string;
  readonly country?: string;
}

export interface ExpenseProof {
  readonly hasProof: boolean;
  readonly date?: string;
  readonly servicePeriod?: string | null;
  readonly attachmentType?: AttachmentType;
  readonly number?: string;
}

export interface ExpenseReconciliation {
  readonly totalAmount?: number;
  readonly currency?: string;
  readonly fxRate?: number;
  readonly isFxOfficial?: boolean;
  readonly customFields2: Readonly<Record<string, CustomFieldEntry>>;
}

export interface ExpenseRecord {
  readonly id: string;
  readonly title: string;
  readonly paymentType: ExpensePaymentType;
  readonly status: ExpenseStatus;
  readonly ownerId: string;
  readonly createdAt: string;
  readonly note?: string;
  readonly categoryId?: string;
  readonly category?: string;
  readonly isPaid?: boolean;
  readonly supplier?: ExpenseSupplier | null;
  readonly document: ExpenseProof;
  readonly reconciliation: ExpenseReconciliation;
  readonly approval: { readonly id: string; readonly status: ExpenseApprovalRequestStatus };
  readonly purchaseOrderId?: string | null;
  readonly subscription?: { readonly id: string; readonly description: string } | null;
  readonly mileage?: ExpenseMileage | null;
  readonly perDiem?: Wire<ExpensePerDiem> | null;
}

/** A partial update of an expense. */
export type ExpenseChanges = Partial<
  Omit<ExpenseRecord, 'id' | 'document' | 'reconciliation' | 'perDiem'>
> & {
  readonly document?: Partial<ExpenseProof>;
  readonly reconciliation?: Partial<Omit<ExpenseReconciliation, 'customFields2'>> & {
    /** An undefined entry clears that custom field. */
    readonly customFields2?: Readonly<Record<string, CustomFieldEntry | undefined>>;
  };
  readonly perDiem?: ExpensePerDiem;
};

export interface NewExpense {
  readonly title: string;
  readonly paymentType: ExpensePaymentType;
  readonly status: ExpenseStatus;
  readonly owner: string;
  readonly ownerName: string;
  readonly mileage?: ExpenseMileage;
  readonly perDiem?: ExpensePerDiem;
  readonly purchaseOrderId?: string;
}

export const ExpenseFilterStatus = {
  Waiting: 'waitingForInput',
  Submit: 'submit',
  All: 'all',
} as const;
export type ExpenseFilterStatus = (typeof ExpenseFilterStatus)[keyof typeof ExpenseFilterStatus];

export interface ExpenseQuery {
  /** The first page is 1. */
  readonly page?: number;
  readonly pageSize?: number;
  /** The id of the first page's newest expense. It anchors later pages when new expenses arrive. */
  readonly olderThan?: string;
  readonly filter?: { readonly expenses?: ExpenseFilterStatus };
  readonly filterSegment?: FilterSegment;
}

export type ExpenseCountsV1 = Partial<Readonly<Record<ExpenseWorkflowStepType, number>>>;
export type ExpenseCountsV2 = Partial<Readonly<Record<ExpenseWorkflowStepTypeV2, number>>>;
export type ExpenseCounts = ExpenseCountsV1 | ExpenseCountsV2;

export interface ExpenseDocument {
  readonly id: string;
  /** The API returns this relative to its base URL, and `ExpensesService` makes it absolute. */
  readonly url: string;
  readonly contentType: string;
  readonly documentType?: string;
}

export interface ExpenseCategoryNode {
  readonly id: string;
  readonly text: string;
  readonly children?: readonly ExpenseCategoryNode[];
  readonly deletedAt?: string | null;
}

export interface ExpenseFieldConfig {
  readonly id: BuiltInExpenseField;
  readonly visibility?: readonly Role[];
  readonly isSubmitRequired?: boolean;
}

export interface ExpenseWorkflowPolicy {
  readonly type: ExpenseWorkflowPolicyType;
  readonly userId?: string;
}

export type ExpenseWorkflowConfig = Partial<
  Readonly<
    Record<
      ExpensePaymentType,
      Partial<
        Readonly<
          Record<ExpenseWorkflowAction, { readonly policies: readonly ExpenseWorkflowPolicy[] }>
        >
      >
    >
  >
>;

/** A document attached to a request. Its URLs are relative to the main API. */
export interface RequestDocument {
  readonly id?: string;
  readonly url: string;
  readonly downloadUrl: string;
  readonly contentType: string;
}

export interface ExpenseRequestSummary {
  readonly id: string;
  readonly title?: string;
  readonly amount?: number;
  readonly currency?: string;
  readonly note?: string;
  readonly paymentType: ExpensePaymentType;
  readonly category?: string;
  readonly team?: string;
  readonly customFields2?: Readonly<Record<string, CustomFieldEntry>>;
  readonly documentDate?: string;
}

export interface ExpenseRequestRecord {
  readonly id: string;
  readonly accountId: string;
  readonly userId: string;
  readonly status: ExpenseApprovalRequestStatus;
  readonly createdAt: string;
  readonly approvers: readonly string[];
  readonly approvalRules: readonly RequestApprovalRule<ExpenseWorkflowPolicyType>[];
  readonly auditLogs?: readonly AuditLogEntry[];
  readonly documents?: readonly RequestDocument[] | null;
  readonly expense: ExpenseRequestSummary;
  readonly mileage?: ExpenseMileage | null;
  readonly perDiem?: Wire<ExpensePerDiem> | null;
  readonly accountName?: string;
}
