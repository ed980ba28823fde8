/*
 * Describes triage emails by three independent sets of strings: the mailbox, the status of the
 * request and the kind of device that processed it.
 */
import type { ValueOf } from '#/contracts/ValueOf';

export const MailboxType = {
  Unpaid: 'unpaid',
  Paid: 'paid',
} as const;
export type MailboxType = ValueOf<typeof MailboxType>;

/**
 * Processed and Dismissed are separate values, so a check for "no longer pending" must accept
 * both.
 */
export const TriageEmailRequestStatus = {
  Pending: 'pending',
  Processed: 'processed',
  Dismissed: 'dismissed',
} as const;
export type TriageEmailRequestStatus = ValueOf<typeof TriageEmailRequestStatus>;

export const TriageEmailProcessorDeviceType = {
  Portal: 'portal',
  Mobile: 'mobile',
} as const;
export type TriageEmailProcessorDeviceType = ValueOf<typeof TriageEmailProcessorDeviceType>;
