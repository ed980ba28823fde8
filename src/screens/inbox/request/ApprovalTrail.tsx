import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import { capitalizeFirstLetter } from '#/common/texts';
import { Avatar } from '#/ui/components/Avatar';
import { Text } from '#/ui/components/Text';
import { colors } from '#/ui/theme/theme';

import type { RequestLogRow } from './analyzeLogs';
import { ApproverSectionStyle as styles } from './RequestDetailStyles';
import { Section } from './Section';

interface Props<Action extends string> {
  logs?: RequestLogRow<Action>[];
  /** Returns the status text and colour of a step. */
  describe(action: Action): { status: string; color: string };
  /** Who has to act next, while the request is pending. */
  waitingFor?: string;
}

/** A request's approval history, followed by the approver that it is waiting for. */
export function ApprovalTrail<Action extends string>({
  logs = [],
  describe,
  waitingFor,
}: Props<Action>) {
  const { t } = useTranslation();
  const nameOf = ({ name, email }: RequestLogRow<Action>['actor']) =>
    name || email || t('common:unknownUser');
  return (
    <Section title={t('requests:approvalStatus')}>
      <View style={styles.list}>
        {logs.map(({ action, actor, isOwn, rejectionReason }, index) => (
          <View key={index} style={styles.listItemContainer}>
            <Step
              names={nameOf(actor)}
              label={isOwn ? t('common:you') : nameOf(actor)}
              {...describe(action)}
            />
            {rejectionReason ? (
              <View style={styles.statusContainer}>
                <Text style={styles.note}>{rejectionReason}</Text>
              </View>
            ) : null}
          </View>
        ))}
        {waitingFor ? (
          <Step
            names={waitingFor}
            label={waitingFor}
            status={t('common:pending')}
            color={colors.dark_neutral_1}
          />
        ) : null}
      </View>
    </Section>
  );
}

interface StepProps {
  names: string;
  label: string;
  status: string;
  color: string;
}

function Step({ names, label, status, color }: StepProps) {
  return (
    <View style={styles.listItem}>
      <View aria-hidden>
        <Avatar userNames={names.split(' ')} />
      </View>
      <Text style={styles.approver}>{label}</Text>
      <Text style={[styles.status, { color }]} fontWeight="600">
        {capitalizeFirstLetter(status)}
      </Text>
    </View>
  );
}
