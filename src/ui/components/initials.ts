/** At most two initials of a list of name parts. */
export function initialsOf(names: (string | null | undefined)[]) {
  const initials = names.map((name) => firstCharacter(name ?? '').toUpperCase()).join('');
  return Array.from(initials).slice(0, 2).join('');
}

// `charAt` would split a surrogate pair, such as an emoji, in half.
const firstCharacter = (name: string) => Array.from(name)[0] ?? '';
