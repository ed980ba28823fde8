import { useTranslation } from 'react-i18next';

import { Notice } from '#/ui/components/Notice';
import { NoMessages as Picture } from '#/ui/illustrations/NoMessages';

export function NoMessages() {
  const { t } = useTranslation();
  return <Notice isQuiet title={t('requests:noMessages')} picture={<Picture />} />;
}
