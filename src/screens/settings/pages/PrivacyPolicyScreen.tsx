import { useTranslation } from 'react-i18next';

import { WebsitePage } from './WebsitePage';

export default function PrivacyPolicyScreen() {
  const { t } = useTranslation();
  return <WebsitePage path="/privacy" title={t('settings:privacyPolicy')} />;
}
