/*
 * Formats a number of seconds as minutes and seconds, in a text with the timer role.
 */
import { StyleSheet, type StyleProp, type TextStyle } from 'react-native';

import { Text } from '#/ui/components/Text';
import { colors, text } from '#/ui/theme/theme';

interface Props {
  remainingTime?: number;
  style?: StyleProp<TextStyle>;
}

/** Shows minutes and seconds. Hours are dropped, because confirmations rarely last that long. */
export function RemainingTime({ remainingTime, style = styles.time }: Props) {
  // Zero passes this check and shows as 0:00.
  if (typeof remainingTime !== 'number') return null;
  // For 3725 seconds, 3725 % 3600 leaves 125, which is 2 minutes. The seconds are 3725 % 60 = 5,
  // so the text is 2:05.
  const minutes = Math.floor((remainingTime % 3600) / 60);
  const seconds = String(remainingTime % 60).padStart(2, '0');
  return (
    <Text style={style} fontWeight="500" role="timer" hasFigures>
      {minutes}:{seconds}
    </Text>
  );
}

const styles = StyleSheet.create({
  time: text(24, colors.light_neutral_6),
});
