/**
 * Builds event envelopes, from separate arguments or from an object with name and payload, and
 * recognizes them among unknown values.
 */
export interface EventOccurrence<Payload = unknown> {
  payload: Payload;
  name: string;
  /** Ties the event to the request or chain of events that it belongs to. */
  correlationId?: string;
  ttl?: number;
}

export function createEventOccurrence<Payload>(
  name: string,
  payload: Payload,
  correlationId?: string,
  ttl?: number,
): EventOccurrence<Payload> {
  // A `ttl` of 0 is left out just like a missing one, while `correlationId` is always a key, even
  // when undefined.
  return { payload, name, correlationId, ...(ttl && { ttl }) };
}

export const createIntegrationEventOccurrence = createEventOccurrence;

export function createEventOccurrenceStrict<Payload>(
  event: { name: string; payload: Payload },
  correlationId?: string,
  ttl?: number,
): EventOccurrence<Payload> {
  return createEventOccurrence(event.name, event.payload, correlationId, ttl);
}

export function isEventOccurrence(value: unknown): value is EventOccurrence {
  if (typeof value !== 'object' || !value) return false;
  const { name, payload } = value as Partial<EventOccurrence>;
  // `typeof` also yields `object` for null and arrays, so those payloads pass; a string or a
  // missing payload doesn't.
  return typeof name === 'string' && typeof payload === 'object';
}
