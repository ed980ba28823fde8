import type { ZodMiniType } from 'zod/mini';

export type Method = 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE';

/**
 * One call of the platform: where it goes, what it takes and what it answers.
 * `Answer` and `Body` exist for the compiler only; services and the sandbox share them.
 */
export interface Endpoint<Answer = unknown, Body = undefined> {
  readonly method: Method;
  /** A path template such as "/cards/:cardId/status". */
  readonly path: string;
  /** Nobody reads the answer, which is empty or any JSON. */
  readonly isCommand?: boolean;
  /** What the app relies on in the answer. It may leave out what can't be used. */
  readonly check?: () => ZodMiniType;
  readonly __answer?: Answer;
  readonly __body?: Body;
}

/** What it does must not happen twice: only an errand of `sendOnce` may call it. */
export type OneTimeEndpoint<Answer = unknown, Body = undefined> = Endpoint<Answer, Body> & {
  readonly isOneTime: true;
};

export type AnswerOf<E> = E extends { readonly __answer?: infer Answer } ? Answer : never;
export type BodyOf<E> = E extends { readonly __body?: infer Body } ? Body : never;

export function endpoint<Answer = unknown, Body = undefined>(
  method: Method,
  path: string,
  check?: () => ZodMiniType,
): Endpoint<Answer, Body> {
  return { method, path, check };
}

/** Answers nothing that anybody reads. */
export function command<Body = undefined>(method: Method, path: string): Endpoint<void, Body> {
  return { method, path, isCommand: true };
}

export function oneTime<Answer, Body>(it: Endpoint<Answer, Body>): OneTimeEndpoint<Answer, Body> {
  return { ...it, isOneTime: true };
}

/** Fills the parameters into the template, each encoded as one segment of the path. */
export function pathOf(
  { path }: Pick<Endpoint, 'path'>,
  params: Record<string, string | number> = {},
): string {
  return path.replace(/:(\w+)/g, (_, name: string) => {
    const value = params[name];
    if (value === undefined || value === '') throw new Error(`"${path}" needs "${name}"`);
    return encodeURIComponent(value);
  });
}
