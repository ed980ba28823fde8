/*
 * Defines the onboarding events and, on import, registers the payload schema for
 * 'onboarding_status_changed' with the shared registry. The base schema contributes the optional
 * version.
 */
import { z } from 'zod';

import { eventPayloadSchema } from '#/contracts/events/eventPayloadSchema';
import { eventValidatorRegistry } from '#/contracts/events/eventValidatorRegistry';
import type { ValueOf } from '#/contracts/ValueOf';

/**
 * The values are the readable texts that travel in payloads, so rewording one changes what
 * validation accepts.
 */
export const OnboardingEvent = {
  SaasApplicationSubmitted: 'SaaS application submitted',
  SaasApplicationApproved: 'SaaS application approved',
  SaasApplicationRejected: 'SaaS application rejected',
  FullApplicationStarted: 'Full application started',
  ApplicationCompleted: 'Application completed',
  IdvStarted: 'IDV started',
  IdvCompleted: 'IDV completed',
  DocumentRequested: 'Documents requested',
  FullApplicationApproved: 'Full application approved',
  SignatureRequested: 'Signature requested',
  DocumentsSigned: 'Documents signed',
  FullApplicationOpened: 'Full application opened',
  FullApplicationRejected: 'Full application rejected',
  CompanyInformationSubmitted: 'Company information submitted',
  BusinessDetailsSubmitted: 'Business details submitted',
  DesiredUsageSubmitted: 'Desired usage submitted',
  CompanyDirectorSubmitted: 'Company director submitted',
  OwnersSubmitted: 'Owners submitted',
  PepSubmitted: 'Pep submitted',
  DocumentsSubmitted: 'Documents submitted',
} as const;
export type OnboardingEvent = ValueOf<typeof OnboardingEvent>;

// The enum check compares against values, not keys: 'IDV started' passes and 'IdvStarted' fails.
// An accountId needs at least one character, and userId may be absent but not null.
eventValidatorRegistry.addSchema(
  'onboarding_status_changed',
  eventPayloadSchema.extend({
    accountId: z.string().min(1),
    eventType: z.enum(OnboardingEvent),
    userId: z.string().optional(),
  }),
);
