import { cardsApi } from '#/services/paths';
import type { Call } from '../http/Call';
import { isRecord } from '../http/check';
import { Refusal, Reply } from '../http/Reply';
import type { Card, LinkedCard } from '../state/cards';
import { numberPage, pinPage } from './cardPages';
import { pageTokenOf } from './cards';
import type { Apis } from './domains';

/**
 * The pages that show a card's secrets in a web view. The web view can't send headers: the token
 * comes in the body, whose type is whatever the web view calls it.
 */
export function securePages({ '/api': api }: Apis) {
  api.on(
    cardsApi.pages.cardNumber,
    (call) => {
      const body = bodyOf(call);
      return Reply.html(numberPage(cardOf(call, body), Number(body.cardWidth) || 304));
    },
    'anyone',
  );
  api.on(
    cardsApi.pages.pin,
    (call) => {
      const body = bodyOf(call);
      const { pin } = cardOf(call, body).secret;
      if (!pin) throw new Refusal(404, 'The card has no PIN');
      return Reply.html(pinPage(pin, Number(body.fontSize) || 30));
    },
    'anyone',
  );
}

function bodyOf({ rawBody }: Call<unknown>) {
  try {
    const body: unknown = JSON.parse(rawBody.toString('utf8'));
    if (isRecord(body)) return body;
  } catch {
    // Refused below.
  }
  throw new Refusal(400, 'The body must be a JSON object');
}

function cardOf({ sandbox, records }: Call<unknown>, body: Record<string, unknown>) {
  const { person, isFirstStep } = sandbox.identity.callerOf(`Bearer ${String(body.jwt)}`);
  if (isFirstStep) throw new Refusal(401, 'The sign-in is not complete');
  const all: (Card | LinkedCard)[] = [
    ...Object.values(records.cards),
    ...Object.values(records.linkedCards),
  ];
  const card = all.find((it) => pageTokenOf(it) === body.cdeToken);
  if (!card) throw new Refusal(404, 'There is no such card');
  if (card.userId !== person.id) throw new Refusal(403, 'Not your own card');
  return card;
}
