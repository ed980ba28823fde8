import type { DayGroup } from '#/i18n/dayGroups';

export const DAY_HEIGHT = 36;

/** The rows one below the other, each day as text before its items, and where each row begins. */
export function layOutDays<Item>(groups: DayGroup<Item>[], itemHeight: number) {
  const rows: (string | Item)[] = [];
  const offsets: number[] = [];
  let height = 0;
  const add = (row: string | Item, rowHeight: number) => {
    rows.push(row);
    offsets.push(height);
    height += rowHeight;
  };
  for (const { key, data } of groups) {
    add(key, DAY_HEIGHT);
    for (const item of data) add(item, itemHeight);
  }
  return { rows, offsets, height };
}
