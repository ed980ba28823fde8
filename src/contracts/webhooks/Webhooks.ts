import type { ValueOf } from '#/contracts/ValueOf';

export {
  WebhookApplication,
  WebhookApplicationTitlesLong,
  WebhookApplicationTitlesShort,
  WebhookApplicationType,
} from '#/contracts/webhooks/webhookContracts';

export const WebhookConnectionMessage = {
  TokenInvalid: 'token_invalid',
  TokenExpired: 'token_expired',
  DisconnectedManually: 'disconnected_manually',
  DisconnectedRemotely: 'disconnected_remotely',
  InvalidConfiguration: 'invalid_configuration',
  ConnectionPending: 'connection_pending',
  VerificationPending: 'verification_pending',
} as const;
export type WebhookConnectionMessage = ValueOf<typeof WebhookConnectionMessage>;
