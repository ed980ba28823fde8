import { useEffect, useEffectEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { followAppState } from '#/platform/appState';
import { followReachability } from '#/platform/reachability';
import { Button } from '#/ui/components/Button';
import { Text } from '#/ui/components/Text';
import { text } from '#/ui/theme/theme';

interface Props {
  onRetry: () => void;
  onSignOut?: () => void;
}

/** Takes the place of what couldn't be loaded. Tries again when the user or the network is back. */
export function FailureNotice({ onRetry, onSignOut }: Props) {
  const { t } = useTranslation();
  const retry = useEffectEvent(onRetry);

  useEffect(() => {
    let wasOffline = false;
    const stops = [
      followAppState((state) => {
        if (state === 'active') retry();
      }),
      followReachability((isOnline) => {
        if (isOnline && wasOffline) retry();
        wasOffline = isOnline === false;
      }),
    ];
    return () => stops.forEach((stop) => stop());
  }, []);

  return (
    <View style={styles.screen}>
      <Text style={styles.message} role="alert">
        {t('common:somethingWentWrongTryAgainLater')}
      </Text>
      <Button title={t('common:tryAgain')} onClick={onRetry} />
      {onSignOut && <Button skin="tertiary" title={t('auth:signOut')} onClick={onSignOut} />}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 20, padding: 20 },
  message: { ...text(17), textAlign: 'center' },
});
