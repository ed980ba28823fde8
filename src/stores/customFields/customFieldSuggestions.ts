import { keyValueStorage } from '#/platform/keyValueStorage';

const KEY = 'customFieldSuggestions';
const MAXIMUM = 2;

/** By account id and field name, the labels of the values chosen last, the latest first. */
export type CustomFieldSuggestions = Record<string, Record<string, string[]>>;

/** Without suggestions the app works as well, so a failure counts as none. */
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
