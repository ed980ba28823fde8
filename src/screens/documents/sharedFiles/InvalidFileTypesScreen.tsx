import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useStores } from '#/stores/StoreContext';
import { Assets } from '#/ui/assets/Assets';
import { Button } from '#/ui/components/Button';
import { Notice } from '#/ui/components/Notice';
import { Picture } from '#/ui/components/Picture';
import { colors } from '#/ui/theme/theme';

export default function InvalidFileTypesScreen() {
  const { t } = useTranslation();
  const { navigationStore } = useStores();
  const { top, bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.screen, { paddingTop: top, paddingBottom: bottom + 30 }]}>
      <Notice
        isPictureFirst
        title={t('expenses:incorrectFileTypes')}
        explanation={t('expenses:supportedFileTypes')}
        picture={<Picture source={Assets.Icons.InvalidFileTypes} label="" />}
      />
      <Button
        size="small"
        title={t('expenses:selectOtherFiles')}
        onClick={() => navigationStore.openExpenses()}
        containerStyle={styles.button}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.white },
  button: { width: '80%', alignSelf: 'center' },
});
