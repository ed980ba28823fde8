import { isNumber } from '#/common/isNumber';
import { CURRENCIES } from '#/contracts/general/currencyNames';
import { CurrencySign, formatAmount } from '#/i18n/formatting';

/** The digits with their separators, and the sign and currency on either side of them. */
const PARTS = /^(\D*)(\d(?:.*\d)?[.,]?)(\D*)$/;
/**
 * Groups of three digits with one kind of separator. The decimals must use another kind. Any space
 * separates groups, but a tab separates two cells of a table.
 */
const GROUPED = /^[1-9]\d{0,2}([.,'’]|[^\S\t\v\f])\d{3}(?:\1\d{3})*(?=$|(?!\1)[.,])/;
/** "2,120" means 2120 to some people and 2.12 to others, and "25.000" may be a slip for 25.00. */
const AMBIGUOUS = /^\d+[.,]\d{3}$/;
const MINUS = /[-−–]/;
/**
 * Invisible marks for the direction of writing, which copied text often holds. U+202E is missing here,
 * because it shows the digits in another order.
 */
const DIRECTION_MARKS = /[\u061C\u200E\u200F\u202A-\u202D\u2066-\u2069]/g;
/** A number can't hold the cents of larger amounts exactly. */
const TOO_LARGE = 1e13;

/**
 * Reads the whole text of a money field, such as "12,5", "1 200" or "€2,120.50". Returns undefined
 * for a text that is empty, negative or ambiguous, or that isn't an amount.
 */
export function readAmount(text: string): number | undefined {
  return MINUS.test(text) ? undefined : readSignedAmount(text);
}

/** Like `readAmount`, for fields that also take negative amounts. */
export function readSignedAmount(text: string): number | undefined {
  const visible = text.replace(DIRECTION_MARKS, '').trim();
  const [, before = '', digits, after = ''] = PARTS.exec(withLeadingZero(visible)) ?? [];
  // In "€.50" or "kr.50", the point may belong to the currency or to the number.
  if (!digits || /[.,]$/.test(before)) return undefined;
  const mark = (before.replace(/[-−–+]/, '') + after).trim();
  const currency = mark ? currencyOf(mark) : undefined;
  if (mark && !currency) return undefined;

  const size = readDigits(digits) ?? readPrinted(digits, currency);
  if (size === undefined || size >= TOO_LARGE) return undefined;
  return size && MINUS.test(before) ? -size : size;
}

/** ".5" becomes "0.5". */
const withLeadingZero = (text: string) => text.replace(/^([-−–]?)(?=[.,]\d)/, (sign) => `${sign}0`);

function readDigits(digits: string) {
  if (AMBIGUOUS.test(digits)) return undefined;
  const plain = digits.replace(GROUPED, (whole) => whole.replace(/\D/g, ''));
  return isNumber(plain) ? Number(plain.replace(',', '.')) : undefined;
}

/**
 * The app prints some currencies with no decimals ("¥2,120") or with three ("KWD 2.120"). Such digits
 * are unambiguous if they are exactly what the app prints for that currency.
 */
function readPrinted(digits: string, currency?: string) {
  const amount = Number(digits.replace(/,/g, ''));
  if (!currency || Number.isNaN(amount)) return undefined;
  return PARTS.exec(formatAmount(amount, currency))?.[2] === digits ? amount : undefined;
}

const normalize = (mark: string) => mark.replace(/\s|\.$/g, '').toUpperCase();

const currenciesByMark = new Map([
  ...Object.keys(CURRENCIES).map((code) => [code, code] as const),
  ...Object.entries(CurrencySign).map(([code, { sign }]) => [normalize(sign), code] as const),
]);
let areAllSignsKnown = false;

/** The currency that a code ("EUR") or a sign that the app prints ("€", "CA$", "zł") stands for. */
function currencyOf(mark: string) {
  const wanted = normalize(mark);
  // Android takes long to format all currencies, so this waits for a sign that is rare.
  if (!currenciesByMark.has(wanted) && !areAllSignsKnown) {
    for (const code of Object.keys(CURRENCIES)) {
      currenciesByMark.set(normalize(formatAmount(0, code).replace(/0(\.0+)?/, '')), code);
    }
    areAllSignsKnown = true;
  }
  return currenciesByMark.get(wanted);
}
