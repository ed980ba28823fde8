import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { Button } from '#/ui/components/Button';
import { ScreenSpinner } from '#/ui/components/ScreenSpinner';

const PATIENCE_MS = 8000;

/** A spinner that offers a sign-out button once the wait gets long. */
export function WaitingWithWayOut({ onSignOut }: { onSignOut: () => void }) {
  const { t } = useTranslation();
  const [isLong, setLong] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setLong(true), PATIENCE_MS);
    return () => clearTimeout(timer);
  }, []);

  return (
    <View style={styles.screen}>
      <ScreenSpinner />
      {isLong && (
        <Button
          skin="tertiary"
          title={t('auth:signOut')}
          onClick={onSignOut}
          containerStyle={styles.wayOut}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  wayOut: { position: 'absolute', bottom: 60, alignSelf: 'center' },
});
