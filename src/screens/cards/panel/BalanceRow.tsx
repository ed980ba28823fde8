import { View } from 'react-native';

import { formatAmount } from '#/i18n/amounts';
import { ProgressBarLegend } from '#/screens/cards/balance/ProgressBarLegend';
import { CardBalanceStyles } from '#/screens/cards/cardStyles';
import { Text } from '#/ui/components/Text';

export interface BalanceRowProps {
  label: string;
  /** Undefined until the amount is known. */
  amount?: number;
  currency: string;
  /** The swatch that matches this amount's segment of the progress bar. */
  legend?: { isFilled: boolean; color: string };
  isBold?: boolean;
}

export function BalanceRow({ label, amount, currency, legend, isBold }: BalanceRowProps) {
  return (
    <View style={CardBalanceStyles.row}>
      <View style={CardBalanceStyles.legend}>
        {legend && <ProgressBarLegend {...legend} />}
        <Text style={CardBalanceStyles.label} fontWeight={isBold ? '600' : undefined}>
          {label}
        </Text>
      </View>
      <Text style={CardBalanceStyles.value} fontWeight={isBold ? '600' : undefined} hasFigures>
        {formatAmount(amount, currency)}
      </Text>
    </View>
  );
}
