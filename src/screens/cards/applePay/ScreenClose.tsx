import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';

import { Assets } from '#/ui/assets/Assets';
import { Picture } from '#/ui/components/Picture';
import { TOUCH_SIZE } from '#/ui/components/TouchTarget';
import { Touchable } from '#/ui/components/Touchable';

export function ScreenClose({ onPress }: { onPress: () => void }) {
  const { t } = useTranslation();
  return (
    <Touchable aria-label={t('common:close')} onPress={() => onPress()} style={styles.target}>
      <Picture source={Assets.Icons.Delete} label="" resizeMode="contain" style={styles.icon} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  target: {
    alignSelf: 'flex-end',
    alignItems: 'center',
    justifyContent: 'center',
    width: TOUCH_SIZE,
    height: TOUCH_SIZE,
    marginRight: 8,
  },
  icon: { width: 24, height: 24, opacity: 0.5 },
});
