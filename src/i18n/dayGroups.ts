import { formatDate } from '#/i18n/dates';

/** The items that were created on one day. */
export interface DayGroup<Item> {
  /** The formatted date. */
  key: string;
  data: Item[];
}

/** Returns a caching formatter, because formatting dates for thousands of records is slow. */
export function createDayFormatter(dateFormat: string): (startOfDay: Date) => string {
  const texts = new Map<number, string>();
  return (startOfDay) => {
    const text = texts.get(+startOfDay) ?? formatDate(startOfDay, dateFormat);
    texts.set(+startOfDay, text);
    return text;
  };
}

/** Groups items by local calendar day. The items must be sorted newest first. */
export function groupByDay<Item extends { createdAt: string }>(
  items: Item[],
  formatDay: (startOfDay: Date) => string,
): DayGroup<Item>[] {
  const groups: DayGroup<Item>[] = [];
  let group: DayGroup<Item> | undefined;
  let startOfDay = 0;
  for (const item of items) {
    const createdAt = Date.parse(item.createdAt);
    if (!group || createdAt < startOfDay) {
      const day = new Date(createdAt);
      startOfDay = day.setHours(0, 0, 0, 0);
      group = { key: formatDay(day), data: [] };
      groups.push(group);
    }
    group.data.push(item);
  }
  return groups;
}
