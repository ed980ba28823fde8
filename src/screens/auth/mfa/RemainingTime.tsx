import { StyleSheet } from 'react-native';

import { Text } from '#/ui/components/Text';
import { colors, text } from '#/ui/theme/theme';

/** Minutes and seconds; what is left of a login never takes hours. */
export function RemainingTime({ remainingTime }: { remainingTime?: number }) {
  if (typeof remainingTime !== 'number') return null;
  const minutes = Math.floor((remainingTime % 3600) / 60);
  const seconds = String(remainingTime % 60).padStart(2, '0');
  return (
    <Text style={styles.time} fontWeight="500" role="timer" hasFigures>
      {minutes}:{seconds}
    </Text>
  );
}

const styles = StyleSheet.create({
  time: text(24, colors.light_neutral_6),
});
