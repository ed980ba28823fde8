import { useState } from 'react';

/** A new code counts once it's typed as at first, or twice in a row by whoever had mistyped it. */
export function useNewCode() {
  const [entries, setEntries] = useState<string[]>([]);
  const [first] = entries;
  return {
    isChosen: first !== undefined,
    hasMismatch: entries.length > 1,
    /** Tells whether the code is confirmed. */
    enter(code: string) {
      const isConfirmed = entries.includes(code);
      setEntries(isConfirmed || first === undefined ? [code] : [first, code]);
      return isConfirmed;
    },
    forget: () => setEntries([]),
  };
}
