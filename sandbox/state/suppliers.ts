/*
 * Builds the suppliers of the British and the German account. The helper assumes an active British
 * supplier, and the details replace what differs. Purchase orders and purchases refer to these ids
 * as plain strings, which the compiler doesn't compare, so a renamed id must be changed there too.
 */
import type { SupplierRecord } from '#/contracts/records/suppliers';
import { byId } from './byId';

export interface Supplier extends SupplierRecord {
  accountId: string;
  status: 'active' | 'archived';
}

const supplier = (
  id: string,
  name: string,
  taxId: string,
  details: Partial<Supplier> = {},
): Supplier => ({
  id,
  accountId: 'halden-uk',
  name,
  country: 'GB',
  taxId,
  status: 'active',
  ...details,
});

/**
 * Account and country belong together here; supplier copies both values into each record, so
 * sharing this object ties no records to each other.
 */
const german = { accountId: 'halden-de', country: 'DE' };

export const createSuppliers = (): Record<string, Supplier> =>
  byId([
    supplier('northbay-tents', 'Northbay Tents', 'GB204118630'),
    supplier('clifton-press', 'Clifton Press', 'GB771020455'),
    supplier('mendip-signs', 'Mendip Signs', 'GB310975512'),
    supplier('westline-rail', 'Westline Rail', 'GB650021874'),
    supplier('lookout-hotel', 'The Lookout Hotel', 'GB118846020'),
    supplier('inkwell-design', 'Inkwell Design', 'IE3344556AB', { country: 'IE' }),
    supplier('paddle-and-oar', 'Paddle & Oar', 'GB402266713'),
    supplier('severn-fuel', 'Severn Fuel', 'GB905117328'),
    supplier('bristol-fax', 'Bristol Fax Services', 'GB100000181', { status: 'archived' }),
    supplier('elbroesterei', 'Elbrösterei', 'DE811907980', german),
    supplier('zelte-nord', 'Zelte Nord GmbH', 'DE129273398', german),
    supplier('messe-parken', 'Parkhaus Messe', 'DE118509725', german),
  ]);
