import type { DayGroup } from '#/i18n/dayGroups';

export const DAY_HEIGHT = 36;

/** Flattens the groups into rows (each day's title, then its items) and computes their offsets. */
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
