import type { TFunction } from 'i18next';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { partition } from '#/common/collections';
import { ApprovalMode } from '#/contracts/cards/SpendPolicies';
import type { SpendPolicy } from '#/contracts/records/cards';
import { formatAmount } from '#/i18n/amounts';
import { Text } from '#/ui/components/Text';
import { text } from '#/ui/theme/theme';

import { AdvancedControlsInOrder, isControlActive } from './advancedControls';
import { ApprovalRules } from './ApprovalRules';
import { ControlLine } from './ControlLine';
import { SpendPolicyItem } from './SpendPolicyItem';

interface Props {
  policy: SpendPolicy;
  /** The currency of the balance that funds the card. */
  currency?: string;
}

export function PolicySummary({ policy, currency }: Props) {
  const { t } = useTranslation();
  const { approvalMode, approvalRules = [], monthlyBudget } = policy;
  const controls = partition(AdvancedControlsInOrder, (control) =>
    isControlActive(control, policy),
  ).flat();
  return (
    <View style={styles.summary}>
      <Text style={styles.heading} fontWeight="600" headingLevel={3}>
        {t('cards:issue.generalSettings')}
      </Text>
      <SpendPolicyItem
        active
        label={t('cards:recurringLimit')}
        value={formatAmount(monthlyBudget, currency)}
      />
      {approvalMode && (
        <SpendPolicyItem
          active
          label={t('cards:fundRequests.approvalType')}
          value={mapApprovalModeToLabel(approvalMode, t)}
        />
      )}
      {approvalRules.length > 0 && (
        <ApprovalRules approvalRules={approvalRules} currency={currency} />
      )}
      <Text style={styles.heading} fontWeight="600" headingLevel={3}>
        {t('cards:issue.advancedLimits')}
      </Text>
      {controls.map((control) => (
        <ControlLine key={control} control={control} policy={policy} currency={currency} />
      ))}
    </View>
  );
}

function mapApprovalModeToLabel(mode: ApprovalMode, t: TFunction): string {
  switch (mode) {
    case ApprovalMode.BottomChain:
      return t('cards:fundRequests.multiStepSequentialApproval');
    case ApprovalMode.MostRelevantRule:
      return t('cards:fundRequests.singleStepApproval');
    case ApprovalMode.ConcurrentApproval:
      return t('cards:fundRequests.multiStepNonSequentialApproval');
    default:
      return '';
  }
}

const styles = StyleSheet.create({
  summary: { marginHorizontal: 20 },
  heading: { ...text(15), marginTop: 16, marginBottom: 4 },
});
