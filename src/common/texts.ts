export function isNullOrEmpty(text: string | null | undefined): text is '' | null | undefined {
  return !text;
}

/** Compares what was typed with what was saved, which the platform may have trimmed or left out. */
export const isSameText = (one = '', other = ''): boolean => one.trim() === other.trim();

/** Whether the last underscore-separated segment is "group", as in "finance_group". */
export function isGroup(text: string | null | undefined): boolean {
  return text?.split('_').at(-1)?.toLowerCase() === 'group';
}

export function capitalizeFirstLetter(text: string): string {
  return text.charAt(0).toUpperCase() + text.slice(1);
}
