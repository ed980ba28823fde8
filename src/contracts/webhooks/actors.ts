import type { ValueOf } from '#/contracts/ValueOf';

/** The actors of actions that no user performed. */
export { WebhookApplication as WebhookActors } from '#/contracts/webhooks/webhookContracts';

export const SystemActors = {
  System: 'corvane-system',
  Billing: 'corvane-billing',
  Team: 'corvane-team',
  ComputerVision: 'corvane-computer-vision',
  SupplierManagement: 'corvane-supplier-management',
  PurchaseOrder: 'corvane-purchase-order',
} as const;
export type SystemActors = ValueOf<typeof SystemActors>;
