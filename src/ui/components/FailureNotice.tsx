/*
 * Shows an error with a retry button, as a full notice or a single line, and also calls `onRetry`
 * when the app becomes active or the network returns. The reachability listener decides whether
 * the full notice speaks of being offline or of a general failure. The small variant retries
 * automatically too, because the effect is set up before the layout is chosen.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import { followAppState } from '#/platform/appState';
import { followReachability } from '#/platform/reachability';
import { Button } from '#/ui/components/Button';
import { Notice } from '#/ui/components/Notice';
import { RetryLine } from '#/ui/components/RetryLine';
import { Failure } from '#/ui/illustrations/Failure';
import { Offline } from '#/ui/illustrations/Offline';

interface Props {
  onRetry: () => void;
  onSignOut?: () => void;
  /** Renders a single retry line instead of the full notice with its illustration. */
  isSmall?: boolean;
}

/**
 * Replaces content that failed to load. It retries automatically when the app returns to the
 * foreground or the network comes back.
 */
export function FailureNotice({ onRetry, onSignOut, isSmall = false }: Props) {
  const { t } = useTranslation();
  // The effect event calls the latest `onRetry`, so the listeners can subscribe once on mount
  // without holding an outdated callback.
  const retry = useEffectEvent(onRetry);
  const [isOffline, setOffline] = useState(false);

  useEffect(() => {
    let wasOffline = false;
    const stops = [
      followAppState((state) => {
        if (state === 'active') retry();
      }),
      followReachability((isOnline) => {
        // Only an explicit `false` counts as offline.
        setOffline(isOnline === false);
        // A retry needs a change from offline to online. If the first report is `true`,
        // `wasOffline` is still false and nothing is loaded twice.
        if (isOnline && wasOffline) retry();
        wasOffline = isOnline === false;
      }),
    ];
    return () => stops.forEach((stop) => stop());
  }, []);

  if (isSmall) return <RetryLine onRetry={onRetry} />;
  return (
    <View style={{ flex: 1 }} role="alert">
      <Notice
        title={t(isOffline ? 'controls:offline' : 'controls:somethingWentWrong')}
        explanation={t(
          isOffline ? 'controls:offlineExplanation' : 'controls:somethingWentWrongExplanation',
        )}
        picture={isOffline ? <Offline size={200} /> : <Failure size={200} />}
      >
        <Button title={t('controls:tryAgain')} onClick={onRetry} />
        {onSignOut && <Button skin="tertiary" title={t('auth:signOut')} onClick={onSignOut} />}
      </Notice>
    </View>
  );
}
