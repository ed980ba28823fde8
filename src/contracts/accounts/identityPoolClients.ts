/*
 * Names the Cognito applications; the four SMS and push entries carry an `mfa-` prefix that their
 * keys do not show.
 */
import type { ValueOf } from '#/contracts/ValueOf';

export const CognitoApplication = {
  PortalCredsOnly: 'portal',
  MobileCredsOnly: 'mobile',
  Restricted: 'restricted',
  PortalSms: 'mfa-portal-sms',
  PortalPush: 'mfa-portal-push',
  MobileSms: 'mfa-mobile-sms',
  MobilePush: 'mfa-mobile-push',
} as const;
export type CognitoApplication = ValueOf<typeof CognitoApplication>;
