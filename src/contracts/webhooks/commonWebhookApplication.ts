import type { ValueOf } from '#/contracts/ValueOf';

export const WebhookApplication = {
  Datev: 'datev',
  TravelPerk: 'travelperk',
  QBOIntegration: 'qboIntegration',
  Xero: 'xero',
  Netsuite: 'netsuite',
  SixtyDias: 'sixtyDias',
  Exact: 'exact',
  Custom: 'custom',
  MicrosoftDynamicsFinanceAndOperations: 'microsoftDynamicsFinanceAndOperations',
  MicrosoftDynamicsBusinessCentral: 'microsoftDynamicsBusinessCentral',
  Wise: 'wise',
  Amex: 'amex',
  MergeDev: 'mergeDev',
} as const;
export type WebhookApplication = ValueOf<typeof WebhookApplication>;
