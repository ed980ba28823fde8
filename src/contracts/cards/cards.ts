/*
 * Defines card types, the bounds of a card limit and the field by which card lists can be ordered.
 */
import type { ValueOf } from '#/contracts/ValueOf';

export const CardType = {
  Virtual: 'Virtual',
  Physical: 'Physical',
} as const;
export type CardType = ValueOf<typeof CardType>;

/**
 * Zero is the lower bound, so negative limits fall outside the range.
 */
export const CARD_LIMIT_MIN_VALUE = 0;
export const CARD_LIMIT_MAX_VALUE = 1_000_000;

export const GetCardsQueryParamsOrderField = {
  EmbossName: 'embossName',
} as const;
export type GetCardsQueryParamsOrderField = ValueOf<typeof GetCardsQueryParamsOrderField>;
