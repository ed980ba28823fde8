import { useState } from 'react';

/**
 * Tracks the entry and confirmation of a new code. An entry confirms the code if it matches the
 * first entry or, in case that one was mistyped, the previous entry.
 */
export function useNewCode() {
  const [entries, setEntries] = useState<string[]>([]);
  const [first] = entries;
  return {
    isChosen: first !== undefined,
    hasMismatch: entries.length > 1,
    /** Records an entry and returns whether it confirms the code. */
    enter(code: string) {
      const isConfirmed = entries.includes(code);
      setEntries(isConfirmed || first === undefined ? [code] : [first, code]);
      return isConfirmed;
    },
    forget: () => setEntries([]),
  };
}
