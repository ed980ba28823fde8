import { useTranslation } from 'react-i18next';

import { CONFIG } from '#/config';
import { WebPage } from '#/platform/WebPage';

export default function PrivacyPolicyScreen() {
  const { t } = useTranslation();
  return <WebPage url={`${CONFIG.WEBSITE_URL}/privacy`} title={t('settings:privacyPolicy')} />;
}
