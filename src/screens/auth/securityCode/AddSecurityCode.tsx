import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { CodeEntryPage } from '#/screens/auth/securityCode/CodeEntryPage';
import { useNewCode } from '#/screens/auth/securityCode/useNewCode';
import type { SecurityStore } from '#/stores/security/SecurityStore';
import { colors } from '#/ui/theme/theme';

/** Lets a user choose their first security code, which is typed twice. */
export function AddSecurityCode({ securityStore }: { securityStore: SecurityStore }) {
  const { t } = useTranslation();
  const { top } = useSafeAreaInsets();
  const newCode = useNewCode();

  const onComplete = async (code: string, clear: () => void) => {
    if (newCode.enter(code)) await securityStore.setSecurityCode(code);
    clear();
  };

  return (
    <View style={[styles.screen, { paddingTop: top }]}>
      <CodeEntryPage
        prompt={t(newCode.isChosen ? 'auth:securityCode.confirm' : 'auth:securityCode.description')}
        message={newCode.hasMismatch ? t('auth:securityCode.mismatch') : undefined}
        onComplete={onComplete}
      />
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colors.white } });
