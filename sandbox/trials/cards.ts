import { mainApi } from '#/services/paths';

import { worked, type Trial } from './Trial';

export const cardTrials: Trial[] = [
  {
    endpoint: mainApi.cards.setName,
    as: 'oliver',
    open: async ({ stores: { cardStore } }) => {
      await cardStore.initCards();
      const card = cardStore.cards?.find(({ id }) => id === 'oliver-trade-fairs');
      if (!card) throw new Error('The card is not there');
      return () => worked(cardStore.setCardName(card, 'Fairs'));
    },
    timesDone: ({ sandbox }) =>
      Number(sandbox.records.cards['oliver-trade-fairs']?.name === 'Fairs'),
  },
];
