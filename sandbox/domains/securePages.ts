import { cardsApi } from '#/services/paths';
import type { Call } from '../http/Call';
import { isRecord } from '../http/check';
import { Refusal, Reply } from '../http/Reply';
import type { Card, LinkedCard } from '../state/cards';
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

/** The app lays the card's name over the page, so its line stays free. */
function numberPage({ secret, currency }: Card | LinkedCard, width: number) {
  const height = Math.round(width * 0.63);
  const small = Math.round(height * 0.06);
  const large = Math.round(height * 0.09);
  return page(
    `body { width: ${width}px; height: ${height}px; padding: ${small * 1.5}px; color: #fff;
    background: linear-gradient(120deg, #16302b, #0c1514); font-size: ${small}px; }
  h1 { font-size: ${large}px; margin: 0; letter-spacing: 1px; }
  p { position: absolute; margin: 0; }
  .number { top: 50%; font-size: ${large}px; font-weight: bold; letter-spacing: 2px; }
  .details { bottom: ${small * 1.5}px; display: flex; gap: ${small * 2}px; }
  span { white-space: pre; }`,
    `<h1>Corvane</h1>
  <p class="number">${secret.number}</p>
  <p class="details"><span>VALID THRU\n${secret.validUntil}</span><span>CVV\n${secret.securityCode}</span><span>\n${currency}</span></p>`,
  );
}

const pinPage = (pin: string, fontSize: number) =>
  page(`body { font-size: ${fontSize}px; line-height: 1; text-align: center; }`, pin);

const page = (style: string, content: string) => `<!doctype html>
<html lang="en"><head><meta charset="utf-8"><meta name="viewport" content="width=device-width">
<title>Corvane</title>
<style>
  * { box-sizing: border-box; }
  body { margin: 0; position: relative; overflow: hidden; font-family: 'Courier Prime', monospace; }
  ${style}
</style></head><body>${content}</body></html>`;
