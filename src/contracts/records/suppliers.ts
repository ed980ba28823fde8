/**
 * Describes a supplier and the query that lists suppliers, in which the page number and page size
 * are strings, not numbers.
 */
export interface SupplierRecord {
  readonly id: string;
  readonly name: string;
  readonly country?: string;
  readonly taxId?: string;
}

export interface SupplierQuery {
  readonly status: string;
  readonly query?: string;
  readonly page: string;
  readonly pageSize: string;
}
