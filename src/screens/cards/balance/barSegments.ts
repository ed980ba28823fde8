import { colors } from '#/ui/theme/theme';

export interface Segment {
  color: string;
  /** The fraction of the whole bar, between 0 and 1. */
  share: number;
  isHatched?: boolean;
}

/** Splits the bar into free money and money that this month's subscriptions will take. */
export function barSegments(
  card: { availableFunds?: number; spentAmount?: number; limit?: number },
  upcoming: number,
): Segment[] {
  const available = Math.max(0, card.availableFunds ?? 0);
  if (upcoming > available) {
    const covered = available / upcoming;
    return [
      { color: colors.warning_4, share: covered },
      { color: colors.warning_4, share: 1 - covered, isHatched: true },
    ];
  }
  if (card.limit === 0 || available === 0) return [{ color: colors.light_neutral_3, share: 1 }];
  const total = available + Math.max(0, card.spentAmount ?? 0);
  return [
    { color: colors.primary_4, share: (available - upcoming) / total },
    { color: colors.primary_4, share: upcoming / total, isHatched: true },
  ];
}
