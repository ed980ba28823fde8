const UUID = /^[\da-f]{8}-[\da-f]{4}-[\da-f]{4}-[\da-f]{4}-[\da-f]{12}$/i;
const TRIMMED_UUID = /^[\da-f]{32}$/i;

/** A random version 4 UUID. Phones have no `crypto.randomUUID`. */
export function uuid(): string {
  const bytes = crypto.getRandomValues(new Uint8Array(16));
  const digits = Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('');
  const variant = '89ab'.charAt(parseInt(digits.charAt(16), 16) % 4);
  return uuidExpand(`${digits.slice(0, 12)}4${digits.slice(13, 16)}${variant}${digits.slice(17)}`);
}

export function uuidValidate(text: string): boolean {
  return UUID.test(text);
}

export function uuidTrimmedValidate(text: string): boolean {
  return TRIMMED_UUID.test(text);
}

/** The UUID without its hyphens. */
export function uuidTrim(text: string): string {
  if (!uuidValidate(text)) throw new Error(`Invalid uuid string: ${text}`);
  return text.replaceAll('-', '');
}

/** Restores the hyphens that `uuidTrim` removed. */
export function uuidExpand(text: string): string {
  if (!uuidTrimmedValidate(text)) throw new Error(`Invalid trimmed uuid string: ${text}`);
  return text.replace(/^(.{8})(.{4})(.{4})(.{4})/, '$1-$2-$3-$4-');
}

export interface RandomnessProvider {
  generateUuid(): string;
}

export function createRandomnessProvider(): RandomnessProvider {
  return { generateUuid: uuid };
}
