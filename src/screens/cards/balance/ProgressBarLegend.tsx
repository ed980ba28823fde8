import { StyleSheet, View } from 'react-native';

import { Stripes } from '#/screens/cards/balance/Stripes';
import { colors } from '#/ui/theme/theme';

export interface ProgressBarLegendProps {
  isFilled: boolean;
  color: string;
}

export function ProgressBarLegend({ isFilled, color }: ProgressBarLegendProps) {
  return (
    <View style={[styles.dot, isFilled && { backgroundColor: color }]}>
      {!isFilled && <Stripes color={color} />}
    </View>
  );
}

const styles = StyleSheet.create({
  dot: {
    width: 16,
    height: 16,
    borderRadius: 8,
    overflow: 'hidden',
    backgroundColor: colors.light_neutral_2,
  },
});
