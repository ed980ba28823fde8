/*
 * Registers, on import, the payload schema for 'onboarding_step_completed': a non-empty accountId
 * and a step that matches a value of AccountOnboardingStep.
 */
import { z } from 'zod';

import { AccountOnboardingStep } from '#/contracts/accounts/onboarding';
import { eventPayloadSchema } from '#/contracts/events/eventPayloadSchema';
import { eventValidatorRegistry } from '#/contracts/events/eventValidatorRegistry';

eventValidatorRegistry.addSchema(
  'onboarding_step_completed',
  eventPayloadSchema.extend({
    accountId: z.string().min(1),
    step: z.enum(AccountOnboardingStep),
  }),
);
