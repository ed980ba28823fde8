import type { Endpoint } from '#/services/endpoint';

/** Stands in for the data of a successful answer that is no JSON, such as a gateway's own page. */
const UNREADABLE = Symbol('unreadable');

/** Something answered, but not as the platform does: whether it has done anything isn't known. */
export class UnexpectedAnswer extends Error {
  override readonly name = 'UnexpectedAnswer';
}

/** For axios, which would pass on as text what it can't read. */
export function readJson(text: unknown, _headers: unknown, status?: number): unknown {
  if (typeof text !== 'string') return text;
  if (text === '') return undefined;
  try {
    return JSON.parse(text);
  } catch {
    return status !== undefined && status >= 400 ? text : UNREADABLE;
  }
}

/** Fails unless the answer is one that this call can have. */
export function checkAnswer(
  { method, path, isCommand, check }: Endpoint<unknown, unknown>,
  data: unknown,
) {
  const what = `${method} ${path}`;
  if (data === UNREADABLE) throw new UnexpectedAnswer(`${what} was not answered by the platform`);
  if (isCommand) return;
  if (data === undefined) throw new UnexpectedAnswer(`${what} was answered by nothing`);
  // The values may be anybody's money or name: only where they stand is told.
  const unusable = check?.(data) ?? [];
  if (unusable.length > 0)
    throw new UnexpectedAnswer(`${what} was answered with an unusable ${unusable.join(', ')}`);
}
