import { useTranslation } from 'react-i18next';
import { Path, Rect } from 'react-native-svg';

import { TabIcon, type NavIconProps } from './TabIcon';

export function CardNavIcon({ focused }: NavIconProps) {
  const { t } = useTranslation();
  return (
    <TabIcon focused={focused} label={t('common:card', { count: 100 })}>
      <Rect x={4} y={8} width={28} height={20} rx={3} />
      <Path d="M4 14.5h28M9 22.5h5" fill="none" />
    </TabIcon>
  );
}
