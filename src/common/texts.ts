export function isNullOrEmpty(text: string | null | undefined): text is '' | null | undefined {
  return !text;
}

/** Whether the last underscore-separated segment is "group", as in "finance_group". */
export function isGroup(text: string | null | undefined): boolean {
  return text?.split('_').at(-1)?.toLowerCase() === 'group';
}

export function capitalizeFirstLetter(text: string): string {
  return text.charAt(0).toUpperCase() + text.slice(1);
}
