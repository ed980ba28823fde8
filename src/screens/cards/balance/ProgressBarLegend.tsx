/** Keeps the place of what is still to come. */
export function ProgressBarLegend(_props: { isFilled: boolean; color: string }) {
  return null;
}
