import { useEffect, useReducer } from 'react';
import { useTranslation } from 'react-i18next';
import type { TextStyle } from 'react-native';

import { formatDate, isToday } from '#/i18n/dates';
import { Text } from '#/ui/components/Text';

interface Props {
  date: string;
  /** The date format for days before today. */
  format?: string;
  style?: TextStyle;
}

/** Shows a relative time for today, updated every minute, and a formatted time for earlier days. */
export function CreationTime({ date, format, style }: Props) {
  const { t } = useTranslation();
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  const isRelative = isToday(date);

  useEffect(() => {
    if (!isRelative) return;
    const everyMinute = setInterval(redraw, 60_000);
    return () => clearInterval(everyMinute);
  }, [isRelative]);

  return (
    <Text style={style} numberOfLines={1}>
      {formatDate(date, isRelative ? undefined : (format ?? t('common:time.timeFormat')))}
    </Text>
  );
}
