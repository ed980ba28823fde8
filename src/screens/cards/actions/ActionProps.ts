import type { CardsScreenStore } from '#/stores/cardsScreen/CardsScreenStore';

export interface ActionProps {
  screenStore: CardsScreenStore;
  /** Whether the phone is offline. */
  disabled: boolean;
}
