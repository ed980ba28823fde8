import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import { Picture } from '#/ui/components/Picture';
import { Text } from '#/ui/components/Text';
import { FooterStyles } from '#/ui/styles/FooterStyles';

export function Footer({ appVersion }: { appVersion: string }) {
  const { t } = useTranslation();
  const date = new Date().getFullYear();
  return (
    <View style={FooterStyles.container}>
      <Picture
        source={require('../../../../assets/logo_final_big.png')}
        label="Corvane"
        resizeMode="contain"
        style={FooterStyles.logo}
      />
      <Text style={FooterStyles.text}>{t('settings:allRightsReserved', { date })}.</Text>
      <Text style={FooterStyles.version}>{`${t('common:version')}: ${appVersion}`}</Text>
    </View>
  );
}
