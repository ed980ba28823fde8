import type { CardsScreenStore } from '#/stores/cardsScreen/CardsScreenStore';

export interface ActionProps {
  screenStore: CardsScreenStore;
  /** The phone is offline. */
  disabled: boolean;
}
