export function median(values: number[]): number {
  const sorted = values.toSorted((a, b) => a - b);
  return sorted[Math.floor(sorted.length / 2)] ?? NaN;
}

/**
 * The first of two series against the second. Each value is compared with the one that was measured
 * beside it: a busy machine slows down both.
 */
export function compare<Names extends string>(series: Record<Names, number[]>, atMost?: number) {
  const [first = [], second = []] = Object.values<number[]>(series);
  const ratio = median(first.map((value, round) => value / (second[round] ?? NaN)));
  const medians = Object.entries<number[]>(series).map(([name, values]) => [
    name,
    Math.round(median(values)),
  ]);
  return { ratio: Number(ratio.toFixed(2)), atMost, ...Object.fromEntries(medians) };
}
