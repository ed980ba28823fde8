import { View } from 'react-native';

import type { SpendTimeLimit } from '#/contracts/records/cards';
import { getLocalizedWeekdayName, getTimeZoneOffset } from '#/i18n/dates';
import { getContinuousRanges } from '#/screens/cards/limits/getContinuousRanges';
import { Text } from '#/ui/components/Text';
import { colors, text } from '#/ui/theme/theme';

export interface TimeLimitDetailsProps {
  timeLimit: SpendTimeLimit;
}

export function TimeLimitDetails({ timeLimit }: TimeLimitDetailsProps) {
  const { days } = timeLimit;
  if (days.length === 0) return null;
  const ranges = getContinuousRanges(days.map(({ dayOfWeek }) => dayOfWeek));
  return (
    <View>
      <Text style={styleOfLine}>{ranges.map(nameRange).join(', ')}</Text>
      <Text style={styleOfLine}>{describeHours(timeLimit)}</Text>
    </View>
  );
}

const styleOfLine = text(12, colors.dark_neutral_3);

function nameRange(range: readonly number[]) {
  const names = range.map((day) => getLocalizedWeekdayName(day));
  return names.length > 2 ? `${names[0]} - ${names.at(-1)}` : names.join(', ');
}

/** Uses the first day's hours, because the server sets the same hours for every day. */
function describeHours({ timezone, days: [day] }: SpendTimeLimit) {
  if (!timezone || !day?.rangeFrom || !day.rangeTo) return '';
  return `${day.rangeFrom} - ${day.rangeTo} (${getTimeZoneOffset(timezone)})`;
}
