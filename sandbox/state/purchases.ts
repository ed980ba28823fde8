/*
 * Holds a fixed catalogue of things that can be bought, with price, category and receipt, from
 * which other records can be made. purchase fills in pounds, payment by card and a kind of
 * attachment that follows from the receipt's file name; the details may replace any of it. Unlike
 * the records made by create functions, these are single objects shared by whoever imports them,
 * so copy one before changing it.
 */
import { AttachmentType, ExpensePaymentType } from '#/contracts/expenses/expenses';
import type { ExpenseSupplier } from '#/contracts/records/expenses';

/** Something that people of the company buy again and again, and the receipt that they get. */
export interface Purchase {
  title: string;
  amount: number;
  currency: string;
  paymentType: ExpensePaymentType;
  categoryId: string;
  /** A file of `sandbox/files`. */
  receipt: string;
  attachmentType: AttachmentType;
  supplier?: ExpenseSupplier;
}

function purchase(
  title: string,
  amount: number,
  categoryId: string,
  receipt: string,
  details: Partial<Purchase> = {},
): Purchase {
  // An ending of ".pdf" makes an invoice, anything else a receipt: "train.pdf" gives Invoice,
  // "taxi.jpg" gives Receipt. The comparison is case-sensitive, so ".PDF" would count as a
  // receipt.
  return {
    title,
    amount,
    currency: 'GBP',
    paymentType: ExpensePaymentType.Card,
    categoryId,
    receipt,
    attachmentType: receipt.endsWith('.pdf') ? AttachmentType.Invoice : AttachmentType.Receipt,
    ...details,
  };
}

/**
 * Wrapped in an object so that it can serve as the details of purchase, or be spread among others
 * as for the leaflets. Ids and VAT numbers repeat those in suppliers.ts; change them in both
 * places.
 */
const supplier = (id: string, name: string, vat: string, country = 'GB') => ({
  supplier: { id, name, vat, country },
});

/**
 * With satisfies, the entries are checked while their names stay known to the compiler, so a
 * misspelt name is a type error.
 */
export const purchases = {
  coffee: purchase('Coastline Coffee', 4.8, 'refreshments', 'coffee.jpg'),
  taxi: purchase('Avon Cabs', 18.4, 'taxis', 'taxi.jpg'),
  lunch: purchase('Harbour Kitchen', 64.2, 'client-meals', 'restaurant.jpg'),
  train: purchase(
    'Westline Rail',
    47.5,
    'trains',
    'train.pdf',
    supplier('westline-rail', 'Westline Rail', 'GB650021874'),
  ),
  fuel: purchase(
    'Severn Fuel',
    58.12,
    'fuel',
    'fuel.jpg',
    supplier('severn-fuel', 'Severn Fuel', 'GB905117328'),
  ),
  stationery: purchase('Paper & Pine', 36.75, 'office', 'stationery.jpg'),
  hotel: purchase(
    'The Lookout Hotel',
    189,
    'hotels',
    'hotel.pdf',
    supplier('lookout-hotel', 'The Lookout Hotel', 'GB118846020'),
  ),
  software: purchase(
    'Inkwell Design',
    84,
    'software',
    'software.pdf',
    supplier('inkwell-design', 'Inkwell Design', 'IE3344556AB', 'IE'),
  ),
  leaflets: purchase('Clifton Press', 212, 'print', 'print.pdf', {
    paymentType: ExpensePaymentType.Bank,
    ...supplier('clifton-press', 'Clifton Press', 'GB771020455'),
  }),
  kaffee: purchase('Elbrösterei', 10.4, 'refreshments', 'kaffee.jpg', { currency: 'EUR' }),
  parken: purchase('Parkhaus Messe', 12, 'parking', 'parkhaus.jpg', { currency: 'EUR' }),
} satisfies Record<string, Purchase>;
