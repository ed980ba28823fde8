import type { AggregatedCard } from '#/stores/cards/AggregatedCard';

/** Keeps the place of what is still to come. */
export function CoverUpcomingPayments(_props: {
  upcomingPaymentsAmount: number;
  card: AggregatedCard;
}) {
  return null;
}
