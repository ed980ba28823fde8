import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import path from 'node:path';

import { Provider } from '#/contracts/payments/providers';
import type { Card, LinkedCard } from '../state/cards';

/** Drawn like the app's own covers, so that nothing jumps when one fades. */
export function numberPage(card: Card | LinkedCard, width: number) {
  const { secret, currency } = card;
  const height = Math.round(width * 0.63);
  const small = Math.round(height * 0.06);
  const large = Math.round(height * 0.09);
  const look = lookOf(card);
  return page(
    `@font-face { font-family: Face; src: url(${inlined(fontFile(), 'font/ttf')}); }
  body { width: ${width}px; height: ${height}px; color: #fff; background: #000;
    font: ${small}px/${small + 4}px Face, monospace; }
  body::after { content: ''; position: absolute; inset: 0; border-radius: ${small}px;
    background: linear-gradient(130deg, #ffffff1f, #ffffff08 45%, #0000001a); }
  img, p { position: absolute; margin: 0; }
  .background { left: 0; top: 0; height: 100%; }
  .top { height: ${large + 2}px; top: ${(look.isBelowBrand ? 2.1 : 1.7) * small}px; }
  .left { left: ${2.5 * small}px; }
  .right { right: ${1.5 * small}px; }
  .kind { font-size: ${large}px; line-height: ${large + 4}px; }
  .mark { right: ${1.5 * small}px; bottom: ${small}px; height: ${Math.round(height * 0.2)}px; }
  .number { left: ${2.5 * small}px; top: 55%; font-size: ${large}px; line-height: ${large + 4}px;
    letter-spacing: 2px; white-space: pre; }
  .details { left: ${2.5 * small}px; bottom: ${small}px; display: flex; gap: ${2 * small}px; }
  span { white-space: pre; }`,
    `${look.background ? picture(look.background, 'background') : ''}
  ${look.mark ? topRow(card, look) + picture(look.mark, 'mark') : ''}
  <p class="number">${secret.number}</p>
  <p class="details"><span>VALID THRU\n${secret.validUntil}</span><span>CVV\n${secret.securityCode}</span>${
    look.mark ? `<span>\n${currency}</span>` : ''
  }</p>`,
  );
}

export const pinPage = (pin: string, fontSize: number) =>
  page(
    `body { font: bold ${fontSize}px/1 monospace; letter-spacing: 6px; text-align: center; }`,
    pin,
  );

interface Look {
  background?: string;
  /** Of the payment network; a card without one has no brand either. */
  mark?: string;
  isBelowBrand?: boolean;
  isBrandRight?: boolean;
}

function lookOf(card: Card | LinkedCard): Look {
  if (!('isPhysical' in card)) return { background: 'amex-background', isBelowBrand: true };
  if (card.provider === Provider.Paynetics) return { mark: 'mastercard-logo', isBrandRight: true };
  const isPlatinum =
    card.provider === Provider.MarqetaEmi || card.provider === Provider.MarqetaPaynetics;
  const isVisa = card.provider !== Provider.Wirecard;
  const kind = card.isPhysical ? 'physical' : 'virtual';
  const material = card.isPhysical && card.cardStyle ? 'visa-metal' : 'visa';
  return {
    background: isVisa ? `${material}-background-${kind}` : 'corvane-background-logo',
    mark: isPlatinum ? 'visa-platinum-logo' : 'visa-commercial-logo',
    isBelowBrand: true,
    isBrandRight: isPlatinum,
  };
}

function topRow(card: Card | LinkedCard, { isBrandRight }: Look) {
  const isPhysical = 'isPhysical' in card && card.isPhysical;
  const [brand, kind] = isBrandRight ? ['right', 'left'] : ['left', 'right'];
  return `${picture('logo-white', `top ${brand}`)}
  ${isPhysical ? picture('contactless', `top ${kind}`) : `<p class="top kind ${kind}">VIRTUAL</p>`}`;
}

const assets = path.resolve(__dirname, '../../assets/cards');

const picture = (name: string, className: string) =>
  `<img alt="" class="${className}" src="${inlined(path.join(assets, `${name}@2x.png`), 'image/png')}">`;

const fontFile = () =>
  createRequire(__filename).resolve(
    '@expo-google-fonts/courier-prime/700Bold/CourierPrime_700Bold.ttf',
  );

/** The page has an origin of its own, which may ask for nothing else. */
const inlined = (file: string, type: string) =>
  `data:${type};base64,${readFileSync(file).toString('base64')}`;

/** By the frame in it a browser's app knows that the page, and no error, has arrived. */
const page = (style: string, content: string) => `<!doctype html>
<html lang="en"><head><meta charset="utf-8"><meta name="viewport" content="width=device-width">
<title>Corvane</title>
<style>
  * { box-sizing: border-box; }
  body { margin: 0; position: relative; overflow: hidden; }
  ${style}
</style></head><body>${content}<iframe hidden title=""></iframe></body></html>`;
