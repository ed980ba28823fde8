import type { TFunction } from 'i18next';

import { capitalizeFirstLetter } from '#/common/texts';
import { RequestStatus } from '#/contracts/requests/requestStatus';
import { formatDate, isToday, isYesterday } from '#/i18n/dates';

interface Dated {
  status: RequestStatus | 'returned';
  createdAt: string;
}

/** Returns the title of a request's screen: its status and the day it was created. */
export function getStatusDate({ status, createdAt }: Dated, t: TFunction): string {
  const day = describeDay(createdAt, t);
  if (status === RequestStatus.Pending) return t('requests:pendingSince', { date: day.text });
  return t(day.isFull ? 'requests:requestStatusFullDate' : 'requests:requestStatusDate', {
    status: capitalizeFirstLetter(t(`requests:status.${status}`)),
    date: day.text,
  });
}

export function describeDay(date: string, t: TFunction): { text: string; isFull: boolean } {
  if (isToday(date)) return { text: t('common:time.today'), isFull: false };
  if (isYesterday(date)) return { text: t('common:time.yesterday'), isFull: false };
  return { text: formatDate(date, t('common:time.dateFormat')), isFull: true };
}
