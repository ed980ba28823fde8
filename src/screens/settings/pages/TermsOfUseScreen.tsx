import { useTranslation } from 'react-i18next';

import { WebsitePage } from './WebsitePage';

export default function TermsOfUseScreen() {
  const { t } = useTranslation();
  return <WebsitePage path="/terms" title={t('settings:termsOfUse')} />;
}
