import { useTranslation } from 'react-i18next';

import type { TripDay } from '#/contracts/records/perDiem';
import { Icon } from '#/ui/components/Icon';
import { RowButton } from '#/ui/lists/RowButton';
import { colors } from '#/ui/theme/theme';

import { isMeal, MEALS, nameOfRule } from '../meals';

interface Props {
  tripDays: TripDay[];
  isDisabled: boolean;
  onPress(): void;
}

/** Shows how many meals are deducted, and opens the screen where they are marked. */
export function DeductionsRow({ tripDays, isDisabled, onPress }: Props) {
  const { t } = useTranslation();
  const names = tripDays.flatMap(({ selectedRules }) => selectedRules.map(({ name }) => name));
  const getDeductionsLabel = () =>
    MEALS.map((meal) => [meal, names.filter((name) => name === meal).length] as const)
      .filter(([, count]) => count > 0)
      .map(([meal, count]) => `${count} x ${nameOfRule(meal, t)}`)
      .join(' ');
  return (
    <RowButton
      title={t('expenses:perDiem.deductions')}
      subtitle={names.some(isMeal) ? getDeductionsLabel() : t('expenses:perDiem.noneSelected')}
      isDisabled={isDisabled}
      right={
        <Icon name="chevron-forward" type="ionicon" size={20} color={colors.light_neutral_4} />
      }
      onPress={onPress}
      style={{ borderTopWidth: 1, borderTopColor: colors.light_neutral_2 }}
    />
  );
}
