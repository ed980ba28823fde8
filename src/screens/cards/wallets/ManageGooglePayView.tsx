import type { CardsScreenStore } from '#/stores/cardsScreen/CardsScreenStore';

/** Keeps the place of what is still to come. */
export function ManageGooglePayView(_props: { store: CardsScreenStore }) {
  return null;
}
