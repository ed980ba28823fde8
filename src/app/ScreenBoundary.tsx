import { useIsFocused } from '@react-navigation/native';
import { Suspense, type ReactNode } from 'react';

import { ErrorBoundary } from '#/app/ErrorBoundary';
import { FailureNotice } from '#/ui/components/FailureNotice';
import { ScreenHeader } from '#/ui/components/ScreenHeader';
import { ScreenSpinner } from '#/ui/components/ScreenSpinner';
import { OverlayScope } from '#/ui/overlays/OverlayScope';

interface Props {
  /** Adds a back button to the failure notice, for screens that render their own header. */
  onBack?: () => void;
  children: ReactNode;
}

/** Lets each tab and screen load and fail on its own, and hides its overlays while it isn't focused. */
export function ScreenBoundary({ onBack, children }: Props) {
  const isFocused = useIsFocused();
  const failure = (retry: () => void) => (
    <>
      {onBack && <ScreenHeader onBack={onBack} />}
      <FailureNotice onRetry={retry} />
    </>
  );
  return (
    <ErrorBoundary fallback={failure}>
      <OverlayScope isShown={isFocused}>
        <Suspense fallback={<ScreenSpinner />}>{children}</Suspense>
      </OverlayScope>
    </ErrorBoundary>
  );
}
