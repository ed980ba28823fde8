import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import type { CardRequestRecord } from '#/contracts/records/requests';
import { reportError } from '#/platform/crashReporting';
import { useStores } from '#/stores/StoreContext';
import { Text } from '#/ui/components/Text';
import { Declined } from '#/ui/illustrations/Declined';
import { colors, text } from '#/ui/theme/theme';

import { ResultPage } from '../ResultPage';

interface Props {
  request: CardRequestRecord;
  notice?: string;
  onDone(): void;
}

export function FundsRejected({ request, notice, onDone }: Props) {
  const { t } = useTranslation();
  const { auditLogStore } = useStores();
  const [approver, setApprover] = useState('');
  const { accountId, id, note } = request;
  useEffect(() => {
    auditLogStore
      .getFundRequestLogs(accountId, id)
      .then(([latest]) => setApprover(latest?.actor.name ?? ''))
      .catch(reportError);
  }, [auditLogStore, accountId, id]);

  return (
    <ResultPage
      picture={<Declined size={144} />}
      title={t('cards:fundRequests.rejected')}
      notice={notice}
      onDone={onDone}
    >
      <View style={{ alignItems: 'center', gap: 4 }}>
        <Text style={text(16, colors.dark_neutral_3)}>
          {t('cards:fundRequests.rejectedNote', { approver })}
        </Text>
        <Text style={text(16)}>{note}</Text>
      </View>
    </ResultPage>
  );
}
