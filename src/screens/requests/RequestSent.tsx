import { useTranslation } from 'react-i18next';

import { Text } from '#/ui/components/Text';
import { RequestSent as Picture } from '#/ui/illustrations/RequestSent';
import { colors, text } from '#/ui/theme/theme';

import { ResultPage } from './ResultPage';

interface Props {
  notice?: string;
  onDone(): void;
  onInbox(): void;
}

export function RequestSent({ notice, onDone, onInbox }: Props) {
  const { t } = useTranslation();
  return (
    <ResultPage
      picture={<Picture size={144} />}
      title={t('cards:fundRequests.requestSent')}
      notice={notice}
      onDone={onDone}
    >
      <Text style={[text(16, colors.dark_neutral_3), { textAlign: 'center' }]}>
        {t('cards:fundRequests.approval')}{' '}
        <Text role="link" style={text(16, colors.info_4)} fontWeight="500" onClick={onInbox}>
          {t('common:inbox')}.
        </Text>
      </Text>
    </ResultPage>
  );
}
