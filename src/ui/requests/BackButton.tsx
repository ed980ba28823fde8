import { useNavigation } from '@react-navigation/native';
import { useTranslation } from 'react-i18next';

import { NavButton } from './NavButton';

export function BackButton({ color }: { color?: string }) {
  const navigation = useNavigation();
  const { t } = useTranslation();
  return (
    <NavButton
      name="chevron-back"
      type="ionicon"
      color={color}
      label={t('common:back')}
      onPress={() => navigation.goBack()}
    />
  );
}
