import type { AggregatedCard } from '#/stores/cards/AggregatedCard';

/** Keeps the place of what is still to come. */
export function CardPinModal(_props: { card: AggregatedCard; isVisible: boolean; onClose(): void }) {
  return null;
}
