/** A pattern for one character of a class such as "a-z0-9". */
export function oneOf(characterClass: string): RegExp {
  return new RegExp(`[${characterClass}]`, 'g');
}

export function removeInvalidSymbols(text: string, allowedSymbol: RegExp): string {
  return text.match(allowedSymbol)?.join('') ?? '';
}

/** Returns the disallowed characters in the text, without duplicates. */
export function getInvalidSymbols(text: string, allowedSymbol: RegExp): string {
  return [...new Set(text.replace(allowedSymbol, ''))].join('');
}
