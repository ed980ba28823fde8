export function median(values: number[]): number {
  const sorted = values.toSorted((a, b) => a - b);
  return sorted[Math.floor(sorted.length / 2)] ?? NaN;
}

/** The first of two series against the second, by their medians. */
export function compare(series: Record<string, number[]>, atMost: number) {
  const medians = Object.entries(series).map(([name, values]) => [
    name,
    Math.round(median(values)),
  ]);
  const [first, second] = Object.values(series).map(median);
  const ratio = Number(((first ?? NaN) / (second ?? NaN)).toFixed(2));
  return { ratio, atMost, ...(Object.fromEntries(medians) as Record<string, number>) };
}
