import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { CodeEntryPage } from '#/screens/auth/securityCode/CodeEntryPage';
import type { SecurityStore } from '#/stores/security/SecurityStore';
import { colors } from '#/ui/theme/theme';

/** Lets a user choose their first security code, which is typed twice. */
export function AddSecurityCode({ securityStore }: { securityStore: SecurityStore }) {
  const { t } = useTranslation();
  const { top } = useSafeAreaInsets();
  const [firstCode, setFirstCode] = useState('');
  const [message, setMessage] = useState('');

  const onComplete = async (code: string, clear: () => void) => {
    if (!firstCode) setFirstCode(code);
    else if (code === firstCode) await securityStore.setSecurityCode(code);
    else setMessage(t('auth:securityCode.mismatch'));
    clear();
  };

  return (
    <View style={[styles.screen, { paddingTop: top }]}>
      <CodeEntryPage
        prompt={t(firstCode ? 'auth:securityCode.confirm' : 'auth:securityCode.description')}
        message={message}
        onComplete={onComplete}
      />
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colors.white } });
