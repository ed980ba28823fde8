import type { Weekday } from '#/contracts/records/cards';

const week: readonly Weekday[] = [
  'monday',
  'tuesday',
  'wednesday',
  'thursday',
  'friday',
  'saturday',
  'sunday',
];

/** Groups the days into consecutive runs, numbered from Monday (0) to Sunday (6). */
export function getContinuousRanges(days: readonly Weekday[]): number[][] {
  const ranges: number[][] = [];
  for (const [index, day] of week.entries()) {
    if (!days.includes(day)) continue;
    const last = ranges.at(-1);
    if (last?.at(-1) === index - 1) last.push(index);
    else ranges.push([index]);
  }
  return ranges;
}
