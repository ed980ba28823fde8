import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import { Text } from '#/ui/components/Text';

import { Styles } from './Styles';

export function EmptyListItem() {
  const { t } = useTranslation();
  return (
    <View style={Styles.listItem}>
      <Text style={Styles.buttonText}>{t('common:nothingFound')}</Text>
    </View>
  );
}
