import { keyValueStorage } from '#/platform/keyValueStorage';

const KEY = 'customFieldSuggestions';
const MAXIMUM = 2;

/** The labels of the recently chosen values, latest first, by account id and field name. */
export type CustomFieldSuggestions = Record<string, Record<string, string[]>>;

/** Suggestions are optional, so a failed read returns none. */
export async function getStoredCustomFieldSuggestions(): Promise<CustomFieldSuggestions> {
  try {
    const stored: unknown = JSON.parse((await keyValueStorage.get(KEY)) ?? '{}');
    return stored && typeof stored === 'object' ? (stored as CustomFieldSuggestions) : {};
  } catch {
    return {};
  }
}

export function storeCustomFieldSuggestions(suggestions: CustomFieldSuggestions): Promise<void> {
  return keyValueStorage.set(KEY, JSON.stringify(suggestions));
}

export function withSuggestion(
  suggestions: CustomFieldSuggestions,
  accountId: string,
  fieldName: string,
  label: string,
): CustomFieldSuggestions {
  const ofAccount = suggestions[accountId];
  const others = (ofAccount?.[fieldName] ?? []).filter((other) => other !== label);
  const labels = [label, ...others].slice(0, MAXIMUM);
  return { ...suggestions, [accountId]: { ...ofAccount, [fieldName]: labels } };
}
