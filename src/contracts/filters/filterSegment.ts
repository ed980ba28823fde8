import type { ExpenseFilterNames, FilterParams } from '#/contracts/filters/expenseFilters';
import type {
  PurchaseOrderFilterNames,
  PurchaseOrderFilterParams,
} from '#/contracts/filters/purchaseOrderFilters';

export type FilterParamValue =
  | string
  | number
  | boolean
  | null
  | readonly FilterParamValue[]
  | { readonly [key: string]: FilterParamValue };

/** A filter that is sent with a list request and applied by the server. */
export interface FilterSegment {
  type: 'filter';
  name: ExpenseFilterNames | PurchaseOrderFilterNames;
  params?: { [Name in FilterParams | PurchaseOrderFilterParams]?: FilterParamValue };
}
