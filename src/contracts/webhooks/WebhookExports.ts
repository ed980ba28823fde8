import type { ValueOf } from '#/contracts/ValueOf';

export const WebhookExportStatus = {
  Pending: 'pending',
  Failed: 'failed',
  Success: 'success',
} as const;
export type WebhookExportStatus = ValueOf<typeof WebhookExportStatus>;

export const WebhookExportDataType = {
  Expense: 'expense',
  Transfer: 'transfer',
} as const;
export type WebhookExportDataType = ValueOf<typeof WebhookExportDataType>;
