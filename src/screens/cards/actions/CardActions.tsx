import type { CardsScreenStore } from '#/stores/cardsScreen/CardsScreenStore';

/** Keeps the place of what is still to come. */
export function CardActions(_props: { screenStore: CardsScreenStore; disabled: boolean }) {
  return null;
}
