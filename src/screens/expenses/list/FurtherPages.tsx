import { useEffect, useState } from 'react';

import { loadMoreRows } from '#/screens/expenses/list/loadMoreRows';
import type { ExpenseListSource } from '#/stores/expenses/ExpenseListSource';
import { FailureNotice } from '#/ui/components/FailureNotice';
import { ScreenSpinner } from '#/ui/components/ScreenSpinner';

/** Stands in for rows that the filters let through, but that none of the loaded pages has. */
export function FurtherPages({ source }: { source: ExpenseListSource }) {
  const [isSearching, setIsSearching] = useState(true);

  useEffect(() => {
    if (isSearching) loadMoreRows(source).then(() => setIsSearching(false));
  }, [isSearching, source]);

  // With rows, or without further pages, the list shows something else by then.
  return isSearching ? <ScreenSpinner /> : <FailureNotice onRetry={() => setIsSearching(true)} />;
}
