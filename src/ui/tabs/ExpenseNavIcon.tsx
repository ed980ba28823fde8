import { useTranslation } from 'react-i18next';
import { Path } from 'react-native-svg';

import { TabIcon, type NavIconProps } from './TabIcon';

export function ExpenseNavIcon({ focused }: NavIconProps) {
  const { t } = useTranslation();
  return (
    <TabIcon focused={focused} label={t('expenses:expense', { count: 100 })}>
      <Path d="M9 7.5A2.5 2.5 0 0 1 11.5 5h13A2.5 2.5 0 0 1 27 7.5V31l-3.6-2.4L20.7 31 18 28.6 15.3 31l-2.7-2.4L9 31Z" />
      <Path d="M14 12h8M14 17h8M14 22h4" fill="none" />
    </TabIcon>
  );
}
