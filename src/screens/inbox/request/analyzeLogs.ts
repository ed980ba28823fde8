import type { AuditLogEntry } from '#/contracts/records/requests';

/** A step of a request's approval trail, as its screen shows it. */
export interface RequestLogRow<Action extends string = string> extends Pick<
  AuditLogEntry<Action>,
  'action' | 'actor'
> {
  rejectionReason?: string;
  isOwn: boolean;
}

/** Turns the audit log into rows, oldest first. The API sends the newest entry first. */
export function analyzeLogs<Action extends string>(
  entries: readonly AuditLogEntry<Action>[] | undefined,
  userId: string | undefined,
): RequestLogRow<Action>[] | undefined {
  if (!entries?.length) return undefined;
  return entries
    .map(({ action, actor, data }) => ({
      action,
      actor,
      rejectionReason: data?.reason,
      isOwn: actor.id === userId,
    }))
    .reverse();
}
