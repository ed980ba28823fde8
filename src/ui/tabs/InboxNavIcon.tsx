import { useTranslation } from 'react-i18next';
import { Path } from 'react-native-svg';

import { TabIcon, type NavIconProps } from './TabIcon';

export function InboxNavIcon({ focused }: NavIconProps) {
  const { t } = useTranslation();
  return (
    <TabIcon focused={focused} label={t('common:inbox')}>
      <Path d="M5 19.5 9.2 8.8A2.8 2.8 0 0 1 11.8 7h12.4a2.8 2.8 0 0 1 2.6 1.8L31 19.5V26a3 3 0 0 1-3 3H8a3 3 0 0 1-3-3Z" />
      <Path d="M5 19.5h7.5a5.5 5.5 0 0 0 11 0H31" fill="none" />
    </TabIcon>
  );
}
