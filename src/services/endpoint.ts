export type Method = 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE';

/**
 * One call of the platform: where it goes, what it takes and what it answers.
 * `Answer` and `Body` exist for the compiler only; services and the sandbox share them.
 */
export interface Endpoint<Answer = unknown, Body = undefined> {
  readonly method: Method;
  /** A path template such as "/cards/:cardId/status". */
  readonly path: string;
  readonly __answer?: Answer;
  readonly __body?: Body;
}

export type AnswerOf<E> = E extends { readonly __answer?: infer Answer } ? Answer : never;
export type BodyOf<E> = E extends { readonly __body?: infer Body } ? Body : never;

export function endpoint<Answer = unknown, Body = undefined>(
  method: Method,
  path: string,
): Endpoint<Answer, Body> {
  return { method, path };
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
