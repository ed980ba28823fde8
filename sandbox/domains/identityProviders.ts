import { cardsApi } from '#/services/paths';
import type { Apis } from './domains';

export function identityProviders({ '/api': cards }: Apis) {
  cards.on(
    cardsApi.identityProviders,
    ({ records, query }) => {
      const person = Object.values(records.people).find(
        ({ email }) => email === query.get('search'),
      );
      const name = person?.identityProvider;
      return name ? { hasExternalProvider: true, name } : { hasExternalProvider: false };
    },
    'anyone',
  );
}
