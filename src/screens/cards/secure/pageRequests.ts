import { CONFIG } from '#/config';
import type { GenericCard } from '#/contracts/cards/genericCard';
import type { PageRequest } from '#/platform/securePageTypes';
import { cardWidth } from '#/screens/cards/cardGeometry';
import { cardsApi } from '#/services/paths';

const PIN_SIZE = 30;

export function cardNumberRequest(
  card: GenericCard,
  cardProvider: string,
  jwt: string,
  attempt: number,
): PageRequest {
  const { cdeToken, currency, isPhysical, cardStyle, isTeamLinked, balanceType } = card;
  const query = `status=${encodeURIComponent(card.status.value)}&try=${attempt}`;
  return {
    uri: `${CONFIG.CARDS_URL}${cardsApi.pages.cardNumber.path}?${query}`,
    body: JSON.stringify({
      jwt,
      cdeToken,
      currency,
      isPhysical,
      cardStyle,
      isLinked: isTeamLinked,
      balanceType,
      cardWidth,
      cardProvider,
    }),
  };
}

export function pinRequest({ cdeToken }: GenericCard, jwt: string): PageRequest {
  return {
    uri: `${CONFIG.CARDS_URL}${cardsApi.pages.pin.path}`,
    body: JSON.stringify({ jwt, cdeToken, fontSize: PIN_SIZE }),
  };
}
