import type { TFunction } from 'i18next';

import type { CardType } from '#/contracts/cards/cards';

/** Empty for a request that names no type. */
export const cardTypeInSentence = (t: TFunction, type?: CardType) =>
  type ? t(`cards:cardRequests.types.${type}`).toLowerCase() : '';
