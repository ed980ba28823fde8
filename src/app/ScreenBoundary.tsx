import { Suspense, type ReactNode } from 'react';

import { ErrorBoundary } from '#/app/ErrorBoundary';
import { FailureNotice } from '#/ui/components/FailureNotice';
import { ScreenHeader } from '#/ui/components/ScreenHeader';
import { ScreenSpinner } from '#/ui/components/ScreenSpinner';

interface Props {
  /** Leads out of a screen that draws its header itself, for when it can't. */
  onBack?: () => void;
  children: ReactNode;
}

/** Each tab and screen loads, and fails, on its own: the others go on. */
export function ScreenBoundary({ onBack, children }: Props) {
  const failure = (retry: () => void) => (
    <>
      {onBack && <ScreenHeader onBack={onBack} />}
      <FailureNotice onRetry={retry} />
    </>
  );
  return (
    <ErrorBoundary fallback={failure}>
      <Suspense fallback={<ScreenSpinner />}>{children}</Suspense>
    </ErrorBoundary>
  );
}
