import { Refusal } from './Reply';

type Kind = 'string' | 'number' | 'boolean' | 'object' | 'array' | 'any';

export type Fields = Record<string, Kind | `${Kind}?`>;

/** Refuses a body whose fields aren't of these kinds; a kind that ends in "?" may be missing. */
export function checkBody(body: unknown, fields: Fields) {
  if (!isRecord(body)) throw new Refusal(400, 'The body must be a JSON object');
  for (const [name, kind] of Object.entries(fields)) {
    const value = body[name];
    const wanted = kind.replace('?', '');
    if (wanted === 'any' || (value == null && kind.endsWith('?'))) continue;
    if (kindOf(value) !== wanted) {
      throw new Refusal(400, `"${name}" must be of the kind ${wanted}`);
    }
  }
}

export function isRecord(value: unknown): value is Record<string, unknown> {
  return kindOf(value) === 'object';
}

function kindOf(value: unknown) {
  if (value === null) return 'null';
  return Array.isArray(value) ? 'array' : typeof value;
}
