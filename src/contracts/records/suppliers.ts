export interface SupplierRecord {
  id: string;
  name: string;
  country?: string;
  taxId?: string;
}

export interface SupplierQuery {
  status: string;
  query?: string;
  page: string;
  pageSize: string;
}
